import { DestroyRef, Directive, ElementRef, afterNextRender, inject, output } from '@angular/core';
import { listenToScroll } from './listen-to-scroll';
import { ScrollEnds, scrollEndsOf } from './scroll-ends';

/** Reports at which ends its element stands: once when it is drawn, and on every scroll. */
@Directive({ selector: '[scrollMaximum]' })
export class ScrollMaximumDirective {
  readonly scrollMaximum = output<ScrollEnds>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // The next frame has to lay the page out anyway.
      const frame = requestAnimationFrame(() => this.scrollMaximum.emit(scrollEndsOf(host)));
      destroyRef.onDestroy(() => cancelAnimationFrame(frame));
    });
    listenToScroll((event) => this.onScrollListener(event));
  }

  onScrollListener(event: Event): void {
    this.scrollMaximum.emit(scrollEndsOf(event.target as Element));
  }
}
