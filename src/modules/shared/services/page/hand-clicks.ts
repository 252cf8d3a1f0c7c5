import { DOCUMENT, inject, Injectable } from '@angular/core';

/** In milliseconds: so long after a finger or a mouse was lifted, a busy page hears of its click at the latest. */
const CLICK_LIMIT = 3000;

/**
 * Tells the clicks of fingers and mice from those by key, by voice or by a screen reader. Their `detail` doesn't: Firefox
 * counts the click of a screen reader like that of a mouse, only that no pointer has come down before it.
 */
@Injectable({ providedIn: 'root' })
export class HandClicks {
  /** Until when the click of the last press may come. A press that scrolls has none. */
  private until = -Infinity;
  private last?: Event;

  constructor() {
    const window = inject(DOCUMENT).defaultView!;
    // Captured at the window: it hears also of those that are taken from all others.
    const listen = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
      window.addEventListener(type, hear, { capture: true });
    listen('pointerdown', () => (this.until = Infinity));
    // By the page's own time: some browsers stamp the end of a touch when it happens, but its click when it is delivered.
    listen('pointerup', () => (this.until = performance.now() + CLICK_LIMIT));
    listen('pointercancel', () => (this.until = -Infinity));
    listen('click', (click) => {
      if (click.detail > 0) {
        this.last = performance.now() <= this.until ? click : undefined;
        this.until = -Infinity;
      }
    });
  }

  has(click: Event): boolean {
    return click === this.last;
  }
}
