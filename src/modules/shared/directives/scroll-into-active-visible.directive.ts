import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';

/**
 * Brings its element into the middle of its strip or list when it becomes the active one out of sight. The page itself
 * isn't touched: it may be on its way to its top.
 */
@Directive({ selector: '[scrollIntoVisibleWhenActive]' })
export class ScrollIntoActiveVisibleDirective {
  readonly scrollIntoVisibleWhenActive = input<boolean>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Only once the neighbours are drawn is it known where the element stands. The next frame has to find out anyway.
    afterRenderEffect(() => {
      if (this.scrollIntoVisibleWhenActive()) {
        requestAnimationFrame(() => this.updateScroll());
      }
    });
  }

  updateScroll(): void {
    for (let box = this.host.parentElement; box && box !== document.body; box = box.parentElement) {
      const frame = box.getBoundingClientRect();
      const { left, right, top, bottom } = this.host.getBoundingClientRect();
      if (left < frame.left || right > frame.right) {
        box.scrollLeft += (left + right - frame.left - frame.right) / 2;
      }
      if (top < frame.top || bottom > frame.bottom) {
        box.scrollTop += (top + bottom - frame.top - frame.bottom) / 2;
      }
    }
  }
}
