import { DestroyRef, Directive, ElementRef, ErrorHandler, afterNextRender, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, defer, exhaustMap, filter, fromEvent, map, pairwise, startWith } from 'rxjs';

interface ScrollMeasures {
  readonly scrollHeight: number;
  readonly scrollTop: number;
  readonly clientHeight: number;
}

/** Asks for more while the user scrolls down and nears the end: one request at a time. */
@Directive({ selector: '[infiniteScroller]' })
export class InfiniteScrollerDirective {
  /** Brings more entries; its stream ends when they have come. Without it nothing is asked. */
  readonly scrollCallback = input<(() => Observable<unknown>) | null>();
  /** Asks once as soon as the list is drawn. */
  readonly immediateCallback = input(false);

  /** How much of the list, in percent, has to be above the lower edge. */
  readonly scrollPercent = 70;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly errorHandler = inject(ErrorHandler);

  private readonly userScrolledDown$ = this.streamScrollEvents();

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.requestCallbackOnScroll().pipe(takeUntilDestroyed(destroyRef)).subscribe();
    });
  }

  isUserScrollingDown([before, now]: readonly [ScrollMeasures, ScrollMeasures]): boolean {
    return before.scrollTop < now.scrollTop;
  }

  isScrollExpectedPercent({ scrollTop, clientHeight, scrollHeight }: ScrollMeasures): boolean {
    return (scrollTop + clientHeight) / scrollHeight > this.scrollPercent / 100;
  }

  private streamScrollEvents(): Observable<unknown> {
    return fromEvent(this.host, 'scroll', { passive: true }).pipe(
      map((): ScrollMeasures => {
        const { scrollHeight, scrollTop, clientHeight } = this.host;
        return { scrollHeight, scrollTop, clientHeight };
      }),
      pairwise(),
      filter((pair) => this.isUserScrollingDown(pair) && this.isScrollExpectedPercent(pair[1])),
    );
  }

  private requestCallbackOnScroll(): Observable<unknown> {
    const requestOnScroll$ = this.immediateCallback()
      ? this.userScrolledDown$.pipe(startWith(undefined))
      : this.userScrolledDown$;
    return requestOnScroll$.pipe(
      exhaustMap(() =>
        defer(() => this.scrollCallback()?.() ?? EMPTY).pipe(
          catchError((error: unknown) => {
            this.errorHandler.handleError(error);
            return EMPTY;
          }),
        ),
      ),
    );
  }
}
