import { DestroyRef, ElementRef, inject, Injectable, Signal, signal } from '@angular/core';
import { Subject } from 'rxjs';

/** A slow phone draws so many rows of odds in one frame. */
const ROWS_IN_A_FRAME = 2;

type Tell = (entry: IntersectionObserverEntry) => void;

/** Tells rows when they come near the screen and leave it again; few in each frame, so that scrolling stays smooth. */
@Injectable({ providedIn: 'root' })
export class NearScreen {
  /** All rows have heard where they are: those in sight have their odds in the next drawing. */
  readonly allTold$ = new Subject<void>();

  private readonly rows = new Map<Element, Tell>();
  private readonly waiting = new Map<Element, IntersectionObserverEntry>();
  /** The browser measures each observed row in each frame. Far ones that it doesn't draw can do without. */
  private readonly far = new WeakSet<Element>();
  private readonly undrawn = new WeakSet<Element>();
  private readonly observer = new IntersectionObserver(
    (entries) => {
      const isIdle = this.waiting.size === 0;
      for (const entry of entries) {
        this.waiting.set(entry.target, entry);
        mark(this.far, entry.target, !entry.isIntersecting);
        this.leaveUndrawn(entry.target);
      }
      if (isIdle) {
        this.tellNext();
      }
    },
    // The second margin is for lists that scroll by themselves.
    { rootMargin: '50% 0px', scrollMargin: '50% 0px' } as IntersectionObserverInit,
  );

  watch(row: Element, tell: Tell): () => void {
    const onDrawingChange = (event: Event) => {
      const { skipped } = event as ContentVisibilityAutoStateChangeEvent;
      mark(this.undrawn, row, skipped);
      if (skipped) {
        this.leaveUndrawn(row);
      } else {
        this.observer.observe(row);
      }
    };
    this.rows.set(row, tell);
    this.observer.observe(row);
    row.addEventListener('contentvisibilityautostatechange', onDrawingChange);
    return () => {
      row.removeEventListener('contentvisibilityautostatechange', onDrawingChange);
      this.observer.unobserve(row);
      this.rows.delete(row);
      this.waiting.delete(row);
    };
  }

  private leaveUndrawn(row: Element): void {
    if (this.far.has(row) && this.undrawn.has(row)) {
      this.observer.unobserve(row);
    }
  }

  private tellNext(): void {
    const arriving = [...this.waiting].filter(([, { isIntersecting }]) => isIntersecting);
    // Nobody sees those that have left.
    (arriving.length > 0 ? arriving : [...this.waiting]).slice(0, ROWS_IN_A_FRAME).forEach(([row, entry]) => {
      this.waiting.delete(row);
      this.rows.get(row)?.(entry);
    });
    if (this.waiting.size > 0) {
      requestAnimationFrame(() => this.tellNext());
    } else {
      this.allTold$.next();
    }
  }
}

function mark(rows: WeakSet<Element>, row: Element, isIn: boolean): void {
  if (isIn) {
    rows.add(row);
  } else {
    rows.delete(row);
  }
}

/** For a field of a row: its last height while it is far from the screen, nothing while it is near. */
export function farHeight(): Signal<number | undefined> {
  const height = signal<number | undefined>(0);
  const stop = inject(NearScreen).watch(
    inject<ElementRef<Element>>(ElementRef).nativeElement,
    ({ isIntersecting, boundingClientRect }) => height.set(isIntersecting ? undefined : boundingClientRect.height),
  );
  inject(DestroyRef).onDestroy(stop);
  return height.asReadonly();
}
