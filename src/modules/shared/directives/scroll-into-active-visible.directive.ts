import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';

interface ScrollsIfNeeded {
  scrollIntoViewIfNeeded?(): void;
}

/** Brings its element into view inside its strip or list when it becomes the active one. The page itself stays. */
@Directive({ selector: '[scrollIntoVisibleWhenActive]' })
export class ScrollIntoActiveVisibleDirective {
  readonly scrollIntoVisibleWhenActive = input<boolean>();

  private readonly host = inject<ElementRef<HTMLElement & ScrollsIfNeeded>>(ElementRef).nativeElement;

  constructor() {
    // Only once the neighbours are drawn is it known where the element stands. The next frame has to find out anyway.
    afterRenderEffect(() => {
      if (this.scrollIntoVisibleWhenActive()) {
        requestAnimationFrame(() => this.updateScroll());
      }
    });
  }

  updateScroll(): void {
    const { scrollX: left, scrollY: top } = window;
    if (this.host.scrollIntoViewIfNeeded) {
      this.host.scrollIntoViewIfNeeded();
    } else {
      this.host.scrollIntoView();
    }
    window.scrollTo({ left, top, behavior: 'instant' });
  }
}
