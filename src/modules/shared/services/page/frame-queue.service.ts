import { Injectable } from '@angular/core';
import { Observable, of, timer } from 'rxjs';

/** A page that isn't drawn for longer is in the background, or just beginning: nobody waits for its frames. */
const LONGEST_WAIT = 100;
/** Too late for the next frame of a phone's screen, early enough for the one after it. */
const REST = 20;

/** Brings together what arrives between two frames, so that however much it is, it costs one refresh of the page. */
@Injectable({ providedIn: 'root' })
export class FrameQueue {
  private waiting: (() => void)[] = [];
  private lastFrame = -Infinity;
  private broughtWork = false;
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
    this.broughtWork = this.waiting.length > 0;
    this.run();
  }

  /**
   * Emits when it is time to ask for the next frame. While much arrives, every second one is left out: nobody sees the
   * difference, but even a frame in which nothing changes costs a phone more than the messages of that time.
   */
  untilNextFrame(): Observable<unknown> {
    return this.broughtWork ? timer(this.lastFrame + REST - performance.now()) : of(undefined);
  }

  private run(): void {
    if (this.waiting.length > 0) {
      clearTimeout(this.fallback);
      const works = this.waiting;
      this.waiting = [];
      works.forEach((work) => work());
    }
  }
}
