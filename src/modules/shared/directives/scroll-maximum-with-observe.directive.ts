/*
 * Emits the ends at which the host stands from two sources, a passive scroll listener and a
 * MutationObserver, and gives both up on destruction.
 */
import { Directive, ElementRef, OnDestroy, OnInit, inject, output } from '@angular/core';
import { listenToScroll } from './listen-to-scroll';
import { ScrollEnds, scrollEndsOf } from './scroll-ends';

/** Reports at which ends its element stands: on every scroll, and whenever something inside comes or goes. */
@Directive({ selector: '[scrollMaximumWithObserve]' })
export class ScrollMaximumWithObserveDirective implements OnInit, OnDestroy {
  readonly scrollMaximumWithObserve = output<ScrollEnds>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly observer = new MutationObserver(() => this.scrollMaximumWithObserve.emit(scrollEndsOf(this.host)));

  constructor() {
    // Called in the constructor because the helper uses inject, which needs an injection context.
    listenToScroll((event) => this.onScrollListener(event));
  }

  ngOnInit(): void {
    // Changes of text or attributes alone aren't watched and bring no report.
    this.observer.observe(this.host, { childList: true, subtree: true });
  }

  ngOnDestroy(): void {
    this.observer.disconnect();
  }

  onScrollListener(event: Event): void {
    // Scroll events of elements don't bubble, so the target is the host itself.
    this.scrollMaximumWithObserve.emit(scrollEndsOf(event.target as Element));
  }
}
