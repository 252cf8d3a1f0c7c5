import { DOCUMENT, inject, Injectable } from '@angular/core';

/** In milliseconds: so long after a finger or a mouse was lifted, a busy page hears of its click at the latest. */
const CLICK_LIMIT = 3000;

interface WaitingPress {
  readonly press: PointerEvent;
  /** So long its click may come. */
  until: number;
}

/**
 * Tells the clicks of fingers and mice from those by key, by voice or by a screen reader, and to which press each of them
 * belongs: a busy page hears first of all presses that have come meanwhile, and then of all their clicks.
 *
 * The `detail` of a click tells neither: Firefox counts the click of a screen reader like that of a mouse, only that no
 * pointer has come down before it.
 */
@Injectable({ providedIn: 'root' })
export class HandClicks {
  /** The presses that have had no click yet, the oldest first. */
  private waiting: readonly WaitingPress[] = [];
  private readonly presses = new WeakMap<Event, PointerEvent>();

  constructor() {
    const window = inject(DOCUMENT).defaultView!;
    // Captured at the window: it hears also of those that are taken from all others.
    const listen = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
      window.addEventListener(type, hear, { capture: true });
    listen('pointerdown', (press) => {
      this.end(press, -Infinity);
      // All presses of a mouse have one id, and it clicks as it is lifted: the others have pressed nothing.
      const others = press.pointerType === 'mouse' ? [] : this.waiting;
      this.waiting = [...others, { press, until: Infinity }];
    });
    // By the page's own time: some browsers stamp the end of a touch when it happens, but its click when it is delivered.
    listen('pointerup', (event) => this.end(event, performance.now() + CLICK_LIMIT));
    // A press that scrolls has no click.
    listen('pointercancel', (event) => this.end(event, -Infinity));
    listen('mousedown', (event) => this.findPress(event));
    listen('click', (event) => {
      const press = this.findPress(event);
      const place = this.waiting.findIndex((other) => other.press === press);
      // Clicks come in the order of their presses: one that was held for too long has had none, and gets none any more.
      this.waiting = this.waiting.filter(
        ({ press: other, until }, index) => other !== press && (index > place || until === Infinity),
      );
    });
  }

  /** The `pointerdown` with which a click or its `mousedown` has begun. By key, by voice or by a screen reader it has none. */
  getPress(event: Event): PointerEvent | undefined {
    return this.presses.get(event);
  }

  /** Of what has come down with this pointer. */
  private end({ pointerId }: PointerEvent, until: number): void {
    const last = this.waiting.findLast(({ press }) => press.pointerId === pointerId);
    if (last?.until === Infinity) {
      last.until = until;
    }
  }

  private findPress(event: MouseEvent): PointerEvent | undefined {
    const now = performance.now();
    this.waiting = this.waiting.filter(({ until }) => now <= until);
    const { pointerId, clientX, clientY } = event as PointerEvent;
    const presses = event.detail > 0 ? this.waiting.map((waiting) => waiting.press) : [];
    // A `mousedown` has no id, nor has a click in some browsers, and others give all presses the same one.
    const own = presses.filter((press) => press.pointerId === pointerId);
    const distanceTo = (press: PointerEvent) => Math.hypot(press.clientX - clientX, press.clientY - clientY);
    const [press] = (own.length > 0 ? own : presses).sort((a, b) => distanceTo(a) - distanceTo(b));
    if (press) {
      this.presses.set(event, press);
    }
    return press;
  }
}
