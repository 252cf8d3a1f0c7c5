/*
 * Scrolls the window by the distance between the host's top and the lower edge of a sticky
 * element. Each value of the stream, while scrolling is enabled, leads to a fresh measurement of
 * both and then to one relative scroll. A selector takes precedence over the configured element.
 */
import { DestroyRef, Directive, ElementRef, OnInit, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable } from 'rxjs';

export interface ScrollIntoStickyConfig {
  readonly scrollBehavior?: ScrollBehavior;
  /** Added to the way. */
  readonly extraScroll?: number;
  /** Left free under the sticky element. */
  readonly extraMargin?: number;
  readonly stickyRef?: HTMLElement;
}

const DEFAULTS = { scrollBehavior: 'smooth', extraScroll: 0, extraMargin: 20 } as const;

/** Scrolls the page so that its element stands just below a sticky one, whenever the stream says so. */
@Directive({ selector: '[scrollStream]' })
export class ScrollIntoStickyElementDirective implements OnInit {
  readonly scrollStream = input<Observable<unknown> | null>();
  readonly scrollIntoStickyConfig = input<ScrollIntoStickyConfig>();
  /** Finds the sticky element in the page, in place of the configured one. */
  readonly stickyElementSelector = input('');
  readonly stickyScrollEnabled = input(true);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private offsetToScroll?: number;

  ngOnInit(): void {
    // The stream is taken once: one bound later isn't subscribed. The enabled switch is read anew
    // for each value.
    this.scrollStream()
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        if (this.stickyScrollEnabled()) {
          this.scrollIntoView();
        }
      });
  }

  scrollIntoView(): void {
    const { top } = this.host.getBoundingClientRect();
    // At 0 the host already touches the upper edge of the window, and nothing is scrolled.
    if (!top) {
      return;
    }
    this.calculateOffsetToScroll();
    // Undefined means that no sticky element has been measured yet, so there is nothing to scroll
    // below.
    if (this.offsetToScroll !== undefined) {
      const { extraScroll, scrollBehavior } = this.config;
      window.scrollBy({ top: top - this.offsetToScroll + extraScroll, behavior: scrollBehavior });
    }
  }

  calculateOffsetToScroll(): void {
    const selector = this.stickyElementSelector();
    if (selector) {
      // The bottom edge is used as it stands on screen, without extraMargin; a selector that finds
      // nothing counts as 0.
      this.offsetToScroll = document.querySelector(selector)?.getBoundingClientRect().bottom ?? 0;
      return;
    }
    const { stickyRef, extraMargin } = this.config;
    if (stickyRef?.offsetHeight) {
      // A padding that can't be parsed gives NaN, which becomes 0 here.
      const bodyPadding = parseInt(getComputedStyle(document.body).paddingTop, 10) || 0;
      this.offsetToScroll = stickyRef.offsetHeight + bodyPadding + extraMargin;
    }
  }

  private get config() {
    // Given keys replace the defaults one by one, so a partial configuration is enough.
    return { ...DEFAULTS, ...this.scrollIntoStickyConfig() };
  }
}
