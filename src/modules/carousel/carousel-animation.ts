/*
 * Interpolates in a straight line between two positions: each frame requests the next until the
 * passed share reaches 1, and then the end is announced. Both positions may be changed on the way,
 * and the next frame uses them. The start time is never reset, so one object serves one move.
 */
import { Renderer2 } from '@angular/core';
import { Subject } from 'rxjs';

/** Moves an element along the x axis, frame by frame. Positions are percentages of its width. */
export class CarouselAnimation {
  /** The passed share of the duration, at each frame. */
  readonly progressEvent$ = new Subject<number>();
  readonly endEvent$ = new Subject<void>();

  private frame = 0;
  private startTime?: number;

  constructor(
    private readonly element: HTMLElement,
    private readonly duration: number,
    private fromX: number,
    private toX: number,
    private readonly renderer: Renderer2,
  ) {}

  start(): void {
    this.frame = requestAnimationFrame((time) => this.animationFrame(time));
  }

  cancel(): void {
    cancelAnimationFrame(this.frame);
  }

  setFromX(x: number): void {
    this.fromX = x;
  }

  setToX(x: number): void {
    this.toX = x;
  }

  private animationFrame(time: number): void {
    // Counted from the first frame, not from the call of start, so that a late first frame skips
    // nothing.
    this.startTime ??= time;
    const progress = Math.min((time - this.startTime) / this.duration, 1);
    moveTo(this.renderer, this.element, this.fromX + (this.toX - this.fromX) * progress);
    // Sent after the element has moved: a listener that changes both positions can move it again
    // within the same frame.
    this.progressEvent$.next(progress);
    if (progress < 1) {
      this.start();
    } else {
      this.endEvent$.next();
    }
  }
}

export function moveTo(renderer: Renderer2, element: HTMLElement, x: number): void {
  renderer.setStyle(element, 'transform', `translateX(${x}%)`);
}
