import { Injectable } from '@angular/core';

/** A page that isn't drawn for longer is in the background, or just beginning: nobody waits for its frames. */
const LONGEST_WAIT = 100;
/**
 * While much arrives, every second frame draws it: nobody sees the difference, but each drawing costs a phone as much as
 * all the work before it.
 */
const PACE = 30;

/** Brings together what arrives between two frames, so that however much it is, it costs one refresh of the page. */
@Injectable({ providedIn: 'root' })
export class FrameQueue {
  private waiting: (() => void)[] = [];
  private lastFrame = -Infinity;
  private lastRun = -Infinity;
  private fallback?: ReturnType<typeof setTimeout>;

  /** Runs the work before the next refresh, in the order in which it was added; at once while there are no frames. */
  add(work: () => void): void {
    if (performance.now() - this.lastFrame > LONGEST_WAIT) {
      this.run();
      work();
    } else if (this.waiting.push(work) === 1) {
      this.fallback = setTimeout(() => this.run(), LONGEST_WAIT);
    }
  }

  /** Whoever refreshes the page calls it just before. */
  beginFrame(): void {
    this.lastFrame = performance.now();
    if (this.lastFrame - this.lastRun >= PACE) {
      this.run();
    }
  }

  private run(): void {
    if (this.waiting.length > 0) {
      clearTimeout(this.fallback);
      this.lastRun = performance.now();
      const works = this.waiting;
      this.waiting = [];
      works.forEach((work) => work());
    }
  }
}
