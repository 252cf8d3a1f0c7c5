/*
 * Listens to clicks in the whole document for as long as the directive lives, and turns those
 * outside a visible dialog into its `overlayClick`.
 */
import { Directive, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { ModalComponent } from './modal.component';

/** A press beside the dialog closes it, and reaches nothing below. */
@Directive({ selector: 'app-modal[closesByVeil]' })
export class ClosesByVeilDirective {
  private readonly frame = inject(ModalComponent);

  constructor() {
    // Capturing hears the click before the elements below do, so stopping it there keeps it from
    // them.
    fromEvent(inject(DOCUMENT), 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.onClick(event));
  }

  private onClick(event: Event): void {
    const { element, visible } = this.frame;
    if (visible && !element.nativeElement.contains(event.target as Node)) {
      event.preventDefault();
      event.stopPropagation();
      this.frame.overlayClick();
    }
  }
}
