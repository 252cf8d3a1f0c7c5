import { DOCUMENT, inject, Injectable } from '@angular/core';

/** In milliseconds: a finger that presses twice comes down again within this time, on whatever stands there by then. */
const SECOND_PRESS_TIME = 700;
/** In milliseconds: so long a finger may have been on its way already to what was there before. */
const SURPRISE_TIME = 500;
/** In milliseconds: so long it takes at most until something announced is on the screen. */
const OPENING_TIME = 2000;
/** In pixels: so far from the first press the second one may come. */
const REACH = 40;

const BUTTONS = 'a, button, summary, [role="button"]';

/** What the user has done last: pressed a place, pressed a key, or gone back. */
interface Act {
  readonly time: number;
  readonly place?: { readonly x: number; readonly y: number };
  readonly key?: string;
}

/**
 * What appears, goes or changes under a finger takes no press of the finger that was on its way. Whoever changes what
 * stands there raises the shield: for a moment an invisible box takes the presses around the last one. Where nobody has
 * done anything, something has come by itself, and the box covers everything.
 */
@Injectable({ providedIn: 'root' })
export class PressShield {
  private readonly document = inject(DOCUMENT);
  private readonly box = this.document.createElement('div');
  private last: Act = { time: -Infinity };
  private surpriseAt = -Infinity;
  /**
   * The key that was pressed before the shield was raised. Pressed once more, it presses no button that has the focus
   * only now.
   */
  private takenKey?: string;
  /** The present press began on the shield, so it presses nothing, wherever it ends. */
  private isPressTaken = false;
  private end?: ReturnType<typeof setTimeout>;

  constructor() {
    this.box.className = 'press-shield';
    // Captured at the window: nobody hears of a press that is taken.
    const listen = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
      this.document.defaultView!.addEventListener(type, hear, { capture: true });
    listen('pointerdown', (event) => {
      this.isPressTaken = event.target === this.box;
      if (this.isPressTaken) {
        event.stopPropagation();
        // A finger that moves on scrolls what lies below.
        this.box.style.pointerEvents = event.pointerType === 'touch' ? 'none' : '';
      }
    });
    listen('pointercancel', () => (this.box.style.pointerEvents = ''));
    listen('pointerup', ({ clientX: x, clientY: y }) => {
      this.box.style.pointerEvents = '';
      if (!this.isPressTaken) {
        this.last = { time: performance.now(), place: { x, y } };
      }
    });
    listen('mousedown', (event) => this.isPressTaken && take(event));
    listen('click', (event) => {
      if (event.target === this.box || (this.isPressTaken && event.isTrusted && event.detail > 0)) {
        take(event);
      }
    });
    listen('keydown', (event) => this.hearKey(event));
    listen('popstate', () => this.noteBack());
  }

  /** Whoever closes something at once when the user goes back says so first: the browser tells others sooner of it. */
  noteBack(): void {
    // The app goes back by itself, too, after a press.
    if (!this.isJustDone()) {
      this.last = { time: performance.now() };
    }
  }

  /** To be called when something will open by itself in a moment, whatever is pressed until then. */
  announceSurprise(): void {
    this.surpriseAt = performance.now();
  }

  /** To be called right after something has changed on the screen. With an element, nothing else has changed. */
  raise(changed?: Element, time = SECOND_PRESS_TIME): void {
    const isJustDone = this.isJustDone();
    const { place, key } = this.last;
    const isAnnounced = !changed && performance.now() - this.surpriseAt < OPENING_TIME;
    const isSurprise = !isJustDone || isAnnounced;
    const { left, top, right, bottom } = changed?.getBoundingClientRect() ?? {
      left: 0,
      top: 0,
      right: innerWidth,
      bottom: innerHeight,
    };
    if (!changed) {
      this.surpriseAt = -Infinity;
      this.takenKey = key;
    }
    if (isSurprise) {
      this.cover(left, top, right, bottom, isJustDone ? time : SURPRISE_TIME);
    } else if (place) {
      const { x, y } = place;
      const [nearLeft, nearRight] = [Math.max(left, x - REACH), Math.min(right, x + REACH)];
      const [nearTop, nearBottom] = [Math.max(top, y - REACH), Math.min(bottom, y + REACH)];
      if (nearLeft < nearRight && nearTop < nearBottom) {
        this.cover(nearLeft, nearTop, nearRight, nearBottom, time);
      }
    }
  }

  private cover(left: number, top: number, right: number, bottom: number, time: number): void {
    const { style } = this.box;
    Object.assign(style, {
      left: `${left}px`,
      top: `${top}px`,
      width: `${right - left}px`,
      height: `${bottom - top}px`,
    });
    this.document.body.append(this.box);
    clearTimeout(this.end);
    this.end = setTimeout(() => this.box.remove(), time);
  }

  private isJustDone(): boolean {
    return performance.now() - this.last.time <= SECOND_PRESS_TIME;
  }

  /** A key that is held down presses one button, not the next one that gets the focus. */
  private hearKey(event: KeyboardEvent): void {
    const { key, repeat, target } = event;
    const isOnButton = target instanceof Element && !!target.closest(BUTTONS);
    // From a field it presses the button of the form.
    const isPress = key === 'Enter' ? isOnButton || target instanceof HTMLInputElement : key === ' ' && isOnButton;
    if (isPress && (repeat || (isOnButton && key === this.takenKey && this.isJustDone()))) {
      event.preventDefault();
    } else if (!repeat) {
      this.takenKey = undefined;
      this.last = { time: performance.now(), key: isPress ? key : undefined };
    }
  }
}

function take(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
