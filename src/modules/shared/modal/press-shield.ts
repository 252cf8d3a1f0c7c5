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

/**
 * What appears, goes or changes under a finger takes no press of the finger that was on its way. Whoever changes what
 * stands there raises the shield: for a moment an invisible box takes the presses around the last one. Where nobody has
 * pressed, something has come by itself, and the box covers everything.
 */
@Injectable({ providedIn: 'root' })
export class PressShield {
  private readonly document = inject(DOCUMENT);
  private readonly box = this.document.createElement('div');
  private lastPress = { time: -Infinity, x: 0, y: 0, isByKey: false };
  private surpriseAt = -Infinity;
  private takesKeys = false;
  /** It began on the shield: it presses nothing, even if the shield has gone when it ends. */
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
      }
    });
    listen('pointerup', ({ clientX, clientY }) => {
      if (!this.isPressTaken) {
        this.lastPress = { time: performance.now(), x: clientX, y: clientY, isByKey: false };
      }
    });
    listen('mousedown', (event) => this.isPressTaken && take(event));
    listen('click', (event) => {
      if (event.target === this.box || (this.isPressTaken && event.isTrusted && event.detail > 0)) {
        take(event);
      }
    });
    listen('keydown', (event) => this.hearKey(event));
  }

  /** Something will open by itself in a moment, whatever is pressed until then. */
  announceSurprise(): void {
    this.surpriseAt = performance.now();
  }

  raise(): void {
    const now = performance.now();
    const { time, x, y, isByKey } = this.lastPress;
    const isPressed = now - time <= SECOND_PRESS_TIME;
    const isSurprise = !isPressed || now - this.surpriseAt < OPENING_TIME;
    this.surpriseAt = -Infinity;
    this.takesKeys = isSurprise || isByKey;
    this.box.style.inset = isSurprise
      ? '0'
      : `${y - REACH}px calc(100% - ${x + REACH}px) calc(100% - ${y + REACH}px) ${x - REACH}px`;
    this.box.hidden = !isSurprise && isByKey;
    this.document.body.append(this.box);
    clearTimeout(this.end);
    this.end = setTimeout(() => this.lower(), isPressed ? SECOND_PRESS_TIME : SURPRISE_TIME);
  }

  private lower(): void {
    this.takesKeys = false;
    this.box.remove();
  }

  /** A key that is held down presses one button, not the next one that gets the focus. */
  private hearKey(event: KeyboardEvent): void {
    const { key, repeat, target } = event;
    const isOnButton = target instanceof Element && !!target.closest(BUTTONS);
    // From a field it presses the button of the form.
    const isPress = key === 'Enter' ? isOnButton || target instanceof HTMLInputElement : key === ' ' && isOnButton;
    if (isPress && (repeat || (this.takesKeys && isOnButton))) {
      event.preventDefault();
    } else if (isPress) {
      this.lastPress = { time: performance.now(), x: 0, y: 0, isByKey: true };
    } else if (!repeat) {
      // Whoever uses another key has seen where the focus is.
      this.takesKeys = false;
    }
  }
}

function take(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
