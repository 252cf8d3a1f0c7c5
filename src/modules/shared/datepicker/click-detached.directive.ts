import { ChangeDetectorRef, Directive, inject, output } from '@angular/core';

/** A press that changes what the view shows: the view is drawn anew right after it. */
@Directive({ selector: '[clickDetached]', host: { '(click)': 'onClick($event)' } })
export class ClickDetachedDirective {
  readonly clickDetached = output();

  private readonly changeDetector = inject(ChangeDetectorRef);

  protected onClick(event: Event): void {
    event.preventDefault();
    this.clickDetached.emit();
    queueMicrotask(() => this.changeDetector.detectChanges());
  }
}
