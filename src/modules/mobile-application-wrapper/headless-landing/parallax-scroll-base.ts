/*
 * Runs the scroll loop that subclasses share: they supply the elements through `createElements`
 * and call `start` when these can be measured. Elements are created once per start, and the loop
 * ends with the directive.
 */
import { DestroyRef, Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { wantsLessMotion } from '@modules/shared/helpers/wants-less-motion';
import { fromEvent, merge, startWith, throttleTime } from 'rxjs';

/** An element that changes while the page scrolls. */
export interface ParallaxElement {
  /**
   * Measures and remembers the new state as well as reporting it, so `animate` relies on a call of
   * this before it.
   */
  hasChanged(viewportHeight: number): boolean;
  animate(): void;
}

const PASS_INTERVAL = 10;

/** Changes elements while the page scrolls, unless the user wants less motion. */
@Directive()
export abstract class ParallaxScrollBase {
  private readonly destroyRef = inject(DestroyRef);

  protected abstract createElements(): readonly ParallaxElement[];

  protected start(): void {
    if (wantsLessMotion()) {
      return;
    }
    const elements = this.createElements();
    // The first pass comes without any scrolling, and the trailing one catches the final position.
    // Each pass measures the whole list before it changes a style.
    merge(fromEvent(window, 'scroll', { passive: true }), fromEvent(window, 'resize'))
      .pipe(
        throttleTime(PASS_INTERVAL, undefined, { leading: true, trailing: true }),
        startWith(undefined),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() =>
        elements.filter((element) => element.hasChanged(window.innerHeight)).forEach((element) => element.animate()),
      );
  }
}
