/*
 * Forwards what a MutationObserver finds on the host to an output, from initialisation until the
 * directive is destroyed.
 */
import { Directive, ElementRef, OnDestroy, OnInit, inject, input, output } from '@angular/core';

/** Reports changes of its element: each batch of them at once. */
@Directive({ selector: '[domChange]' })
export class DomChangeDirective implements OnInit, OnDestroy {
  readonly observeOptions = input<MutationObserverInit>({ attributes: true, childList: true, characterData: true });
  readonly domChange = output<MutationRecord[]>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly observer = new MutationObserver((changes) => this.domChange.emit(changes));

  ngOnInit(): void {
    // The options are read once, at this point: the running observer doesn't follow later changes
    // of the input.
    this.observer.observe(this.host, this.observeOptions());
  }

  ngOnDestroy(): void {
    this.observer.disconnect();
  }
}
