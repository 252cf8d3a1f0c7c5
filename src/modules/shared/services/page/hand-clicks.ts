import { DOCUMENT, inject, Injectable } from '@angular/core';

/** In milliseconds: so long after a finger or a mouse was lifted, a busy page hears of its click at the latest. */
const CLICK_LIMIT = 3000;

/**
 * Tells the clicks of fingers and mice from those by key, by voice or by a screen reader, and to which press each of them
 * belongs: a busy page hears first of all presses that have come meanwhile, and then of all their clicks.
 *
 * The `detail` of a click tells neither: Firefox counts the click of a screen reader like that of a mouse, only that no
 * pointer has come down before it.
 */
@Injectable({ providedIn: 'root' })
export class HandClicks {
  /** The presses that have had no click yet, the oldest first, and until when it may come. */
  private readonly waiting = new Map<PointerEvent, number>();
  private readonly presses = new WeakMap<Event, PointerEvent>();

  constructor() {
    const window = inject(DOCUMENT).defaultView!;
    // Captured at the window: it hears also of those that are taken from all others.
    const listen = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
      window.addEventListener(type, hear, { capture: true });
    listen('pointerdown', (press) => {
      this.end(press, -Infinity);
      // All presses of a mouse have one id, and it clicks as it is lifted: the others have pressed nothing.
      if (press.pointerType === 'mouse') {
        this.waiting.clear();
      }
      this.waiting.set(press, Infinity);
    });
    // By the page's own time: some browsers stamp the end of a touch when it happens, but its click when it is delivered.
    listen('pointerup', (event) => this.end(event, performance.now() + CLICK_LIMIT));
    // A press that scrolls has no click.
    listen('pointercancel', (event) => this.end(event, -Infinity));
    listen('mousedown', (event) => this.findPress(event));
    listen('click', (event) => this.waiting.delete(this.findPress(event)!));
  }

  /** The `pointerdown` with which a click or its `mousedown` has begun. By key, by voice or by a screen reader it has none. */
  getPress(event: Event): PointerEvent | undefined {
    return this.presses.get(event);
  }

  /** Of what has come down with this pointer. */
  private end({ pointerId }: PointerEvent, until: number): void {
    const press = [...this.waiting.keys()].findLast((other) => other.pointerId === pointerId);
    if (press && this.waiting.get(press) === Infinity) {
      this.waiting.set(press, until);
    }
  }

  private findPress(event: MouseEvent): PointerEvent | undefined {
    const now = performance.now();
    this.waiting.forEach((until, press) => until < now && this.waiting.delete(press));
    const { pointerId, clientX, clientY } = event as PointerEvent;
    const presses = event.detail > 0 ? [...this.waiting.keys()] : [];
    const distanceTo = (press: PointerEvent) => Math.hypot(press.clientX - clientX, press.clientY - clientY);
    const press =
      presses.find((other) => other.pointerId === pointerId) ??
      // A `mousedown` has no id, nor has a click in some browsers.
      presses.sort((a, b) => distanceTo(a) - distanceTo(b))[0];
    if (press) {
      this.presses.set(event, press);
    }
    return press;
  }
}
