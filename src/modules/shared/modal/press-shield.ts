import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { HandClicks } from '../services/page/hand-clicks';

/** In milliseconds: a finger that presses twice comes down again within this time, on whatever stands there by then. */
const SECOND_PRESS_TIME = 700;
/** In milliseconds: on what pays out, it does so later, too. Whoever doubts that a press has done anything presses once more. */
const LATE_PRESS_TIME = 1500;
/** In milliseconds: so long after a press, what pays out may come by it. What comes later comes by itself. */
const LONGEST_WAIT = 10_000;
/** In milliseconds: nobody looks in between two presses that follow each other more quickly. */
const GLANCE_TIME = 400;
/** In milliseconds: whoever goes on pressing for longer means what stands there by then. */
const LONGEST_ROW = 2000;
/** In milliseconds: so long a finger may have been on its way already to what was there before. */
const SURPRISE_TIME = 500;
/** In milliseconds: for so long before it comes down, a finger can't turn back. */
const LAST_STRETCH = 300;
/** In milliseconds: so long it takes at most until something announced is on the screen. */
const OPENING_TIME = 2000;
/** In pixels: so far apart are the spots at which a press sees what stands around it. The second one may come there. */
const STEP = 27;
const STEPS = [-STEP, 0, STEP];
const SPOTS = STEPS.flatMap((right) => STEPS.map((down) => [right, down] as const));
const REACH = 1.5 * STEP;
/** In milliseconds: so long a mouse finds a place covered that takes no press. When it moves, it finds out anew. */
const COVER_TIME = 100;

const BUTTONS = 'a, button, summary, [role="button"]';
const CONTROLS = `${BUTTONS}, label, input, select`;
/** Who presses there sells placed bets at once. The attribute tells since when these bets are offered there. */
const CASHOUTS = '[data-cashes-out]';

interface Place {
  readonly x: number;
  readonly y: number;
}

interface Spot extends Place {
  readonly control: Element | null;
}

interface Press extends Place {
  /** What it would have reached at the spots around it. */
  readonly around: readonly Spot[];
}

/** A finger or a mouse that has come down. */
interface Touch {
  readonly event: PointerEvent;
  /** A busy page hears of it late. */
  readonly heardAt: number;
  readonly look: () => Press;
  isTaken: boolean;
}

/**
 * What appears, goes or changes under a finger takes no press of the finger that was on its way. Of two quick presses the
 * second one counts only where the same stands as at the first one: nobody has to do anything for that.
 *
 * Whoever shows something by itself, or lets the same button mean something else, raises the shield: for a moment that
 * takes no press.
 */
@Injectable({ providedIn: 'root' })
export class PressShield {
  private readonly document = inject(DOCUMENT);
  private readonly handClicks = inject(HandClicks);
  /** When the user has last pressed something or a key, or gone back. */
  private lastTime = -Infinity;
  /** Refused presses that follow quickly renew that time, but no further than to this one. */
  private lastTimeLimit = -Infinity;
  private lastPress?: Press;
  private lastClickTime = -Infinity;
  /** The last click, until what it has done is on the screen. */
  private unseen?: Event;
  private touch?: Touch;
  private readonly touches = new WeakMap<Event, Touch>();
  /** The key that has pressed a button, and that button. */
  private lastKey?: string;
  private lastButton?: EventTarget | null;
  /** Takes no press where all these areas are. */
  private closed: { readonly areas: readonly DOMRect[]; until: number } = { areas: [], until: 0 };
  /** Until when each of them takes no press, wherever the last one was. */
  private readonly refusals = new WeakMap<EventTarget, number>();
  /** The last press that was taken, and what has refused it. */
  private refused?: Place & { readonly time: number; readonly by?: EventTarget };
  /** Since when something lies over the page, and since when nothing does. */
  private coveredAt = -Infinity;
  private bareAt = -Infinity;
  private surpriseAt = -Infinity;

  constructor() {
    const cover = this.document.createElement('div');
    cover.className = 'press-shield';
    const end = new AbortController();
    inject(DestroyRef).onDestroy(() => end.abort());
    // Captured at the window: nobody hears of a press that is taken.
    const listen = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
      this.document.defaultView!.addEventListener(type, hear, { capture: true, signal: end.signal });
    listen('pointerdown', (event) => {
      const isTaken = event.target === cover || this.isTaken(event);
      const look = this.lookAround(event);
      if (isTaken) {
        event.stopPropagation();
        this.refused = { x: event.clientX, y: event.clientY, time: event.timeStamp, by: this.findRefusing(event) };
        if (this.touch && event.timeStamp - this.touch.event.timeStamp < GLANCE_TIME) {
          this.lastTime = Math.max(this.lastTime, Math.min(event.timeStamp, this.lastTimeLimit));
        }
      } else if (this.isJustDone(event.timeStamp)) {
        // What the last press closes may go at any moment.
        look();
      } else {
        // While the finger is still down: on a long page it takes a slow phone some time, which nobody should wait for. By
        // then it's also known how far a list had moved that the finger has stopped.
        requestAnimationFrame(look);
      }
      this.touch = { event, heardAt: performance.now(), look, isTaken };
      this.touches.set(event, this.touch);
    });
    listen('pointercancel', () => this.forgetPress());
    listen('wheel', () => this.forgetPress());
    listen('pointerup', ({ clientX, clientY }) => {
      const press = this.touch?.isTaken ? undefined : this.touch?.look();
      if (press && !isWithin(areaAround(press), clientX, clientY)) {
        this.forgetPress();
      } else if (press) {
        this.noteAct({ press });
      }
    });
    listen('pointermove', (event) => {
      if (event.pointerType === 'mouse' && event.target !== cover && this.isTaken(event)) {
        Object.assign(cover.style, { left: `${event.clientX - 1}px`, top: `${event.clientY - 1}px` });
        this.document.body.append(cover);
        setTimeout(() => cover.remove(), COVER_TIME);
      }
    });
    listen('mousedown', (event) => this.isTakenSince(event) && take(event));
    listen('click', (event) => {
      if (event.isTrusted && this.isTakenSince(event)) {
        take(event);
      } else {
        this.lastClickTime = performance.now();
        if (this.handClicks.getPress(event) && this.lastTime > -Infinity) {
          this.noteTime();
          this.unseen = event;
          whenSeen(() => (this.unseen = this.unseen === event ? undefined : this.unseen));
        }
      }
    });
    listen('keydown', (event) => this.hearKey(event));
    listen('popstate', () => this.noteBack());
  }

  /** Whoever closes something at once when the user goes back says so first: the browser tells others sooner of it. */
  noteBack(): void {
    // The app goes back by itself, too, after a press.
    if (!this.isJustDone()) {
      this.noteAct({});
    }
  }

  /** Whoever scrolls or swipes brings other things to the place of the last press on purpose: these can be pressed at once. */
  forgetPress(): void {
    this.noteTime(-Infinity);
    this.unseen = undefined;
  }

  /** To be called as a finger comes down on what takes no press just now: what lies behind it doesn't get the press, either. */
  takePress(): void {
    if (this.touch) {
      this.touch.isTaken = true;
    }
  }

  /** To be called when something will open by itself in a moment, whatever is pressed until then. */
  announceSurprise(): void {
    this.surpriseAt = performance.now();
  }

  /**
   * To be called right after something has come by itself, or means something else from now on. With an element, nothing
   * else has changed.
   */
  raise(changed?: Element, time = SECOND_PRESS_TIME): void {
    const now = performance.now();
    const isJustDone = this.isJustDone();
    const isAnnounced = !changed && now - this.surpriseAt < OPENING_TIME;
    const areas = changed ? [changed.getBoundingClientRect()] : [];
    if (!isJustDone || isAnnounced) {
      this.close(areas, isJustDone ? time : SURPRISE_TIME);
    } else if (this.lastPress) {
      this.close([...areas, areaAround(this.lastPress)], time);
      // A shorter time counts for everything that the press has changed.
      if (time < SECOND_PRESS_TIME) {
        this.lastTimeLimit = this.lastTime = Math.min(this.lastTime, now + time - SECOND_PRESS_TIME);
      }
    }
    if (!changed) {
      this.surpriseAt = -Infinity;
      this.lastButton = undefined;
    }
  }

  /**
   * To be called right after something has come to lie over other controls. A finger that comes down on it was on its way
   * to these: at first it reaches them, and after that nothing. Where the page below has changed, too, it reaches nothing,
   * nor where something else has just lain over these controls: nobody could see them.
   */
  raiseOver(risen: HTMLElement): void {
    this.refuse(risen);
    const now = performance.now();
    if (now - this.bareAt > LAST_STRETCH) {
      this.coveredAt = now;
    }
    this.bareAt = Infinity;
    const wasInSight = now - this.coveredAt < LAST_STRETCH;
    const { lastPress } = this;
    if (lastPress) {
      this.close([risen.getBoundingClientRect(), areaAround(lastPress)], SECOND_PRESS_TIME);
      const pressed = findSpot(lastPress, lastPress.x, lastPress.y)?.control;
      // What closes at the same time has gone by then.
      queueMicrotask(() => wasInSight && pressed?.isConnected && letThrough(risen));
    }
  }

  /** To be called when what lay over other controls goes. */
  noteBare(): void {
    this.bareAt = performance.now();
  }

  /**
   * To be called right after it has come or moved by itself. Wherever the last press was, it takes none for a moment, nor a
   * quick second one.
   */
  refuse(element: Element): void {
    this.refusals.set(element, Infinity);
    whenSeen(() => {
      const until = Math.max(performance.now() + SURPRISE_TIME, this.lastTime + SECOND_PRESS_TIME);
      this.refusals.set(element, until);
    });
  }

  /** To be called right after what the user waits for is there: they may be pressing the same place once more. */
  raiseWherePressed(): void {
    if (this.lastPress) {
      this.close([areaAround(this.lastPress)], SECOND_PRESS_TIME);
    }
  }

  private close(areas: readonly DOMRect[], time: number): void {
    const closed = { areas, until: Infinity };
    this.closed = closed;
    whenSeen(() => (closed.until = performance.now() + time));
  }

  private noteAct({ press, key, button }: { press?: Press; key?: string; button?: EventTarget | null }): void {
    this.noteTime();
    this.lastPress = press;
    this.lastKey = key;
    this.lastButton = button;
  }

  private noteTime(time = performance.now()): void {
    this.lastTime = time;
    this.lastTimeLimit = time + LONGEST_ROW - SECOND_PRESS_TIME;
  }

  private isJustDone(now = performance.now()): boolean {
    return now - this.lastTime <= SECOND_PRESS_TIME;
  }

  private isTaken(event: PointerEvent): boolean {
    const { target, timeStamp } = event;
    const cashout = target instanceof Element ? target.closest<HTMLElement>(CASHOUTS) : null;
    const time = cashout ? LATE_PRESS_TIME : SECOND_PRESS_TIME;
    const cameAt = Number(cashout?.dataset['cashesOut']);
    const since = cameAt - this.lastTime < LONGEST_WAIT ? Math.max(this.lastTime, cameAt) : this.lastTime;
    return (
      !!this.findRefusing(event) ||
      this.isRefusedAgain(event) ||
      this.isClosed(event) ||
      ((this.unseen || timeStamp - since <= time) && this.hasChanged(event, this.lastPress))
    );
  }

  /** What has come since the finger came down can't have been meant, either: by itself, or by the press before this one. */
  private isTakenSince(event: Event): boolean {
    const press = this.handClicks.getPress(event);
    const touch = press && this.touches.get(press);
    return (
      !!touch &&
      (touch.isTaken ||
        !!this.findRefusing(event) ||
        (touch.heardAt - this.lastClickTime < SECOND_PRESS_TIME &&
          (this.isClosed(press) || this.hasChanged(press, touch.look()))))
    );
  }

  private isClosed({ clientX, clientY, timeStamp }: PointerEvent): boolean {
    const { areas, until } = this.closed;
    return timeStamp < until && areas.every((area) => isWithin(area, clientX, clientY));
  }

  private findRefusing(event: Event): EventTarget | undefined {
    return event.composedPath().find((target) => event.timeStamp < (this.refusals.get(target) ?? 0));
  }

  /** Who goes on with quick presses elsewhere on what has refused the last one hasn't seen it yet. */
  private isRefusedAgain(event: PointerEvent): boolean {
    const { refused } = this;
    return (
      !!refused?.by &&
      event.timeStamp - refused.time < SECOND_PRESS_TIME &&
      event.composedPath().includes(refused.by) &&
      !isWithin(areaAround(refused), event.clientX, event.clientY)
    );
  }

  /** Whether something else stands there than at a press that has seen that place. */
  private hasChanged({ clientX, clientY }: PointerEvent, press?: Press): boolean {
    const spot = press && findSpot(press, clientX, clientY);
    return !!spot && !isSame(spot.control, this.controlAt(spot.x, spot.y));
  }

  /** Gives what the first call finds. */
  private lookAround({ clientX: x, clientY: y }: PointerEvent): () => Press {
    let press: Press | undefined;
    return () => (press ??= { x, y, around: SPOTS.map(([right, down]) => this.spotAt(x + right, y + down)) });
  }

  private spotAt(x: number, y: number): Spot {
    return { x, y, control: this.controlAt(x, y) };
  }

  private controlAt(x: number, y: number): Element | null {
    const hit = this.document.elementFromPoint(x, y);
    return hit?.closest(CONTROLS) ?? hit;
  }

  /** A key that is held down or pressed twice presses one button, not the next one that gets the focus by itself. */
  private hearKey(event: KeyboardEvent): void {
    const { key, repeat, target } = event;
    const isOnButton = target instanceof Element && !!target.closest(BUTTONS);
    // From a field it presses the button of the form.
    const isPress = key === 'Enter' ? isOnButton || target instanceof HTMLInputElement : key === ' ' && isOnButton;
    const isSecond = key === this.lastKey && this.isJustDone();
    if (isPress && (repeat || (isOnButton && isSecond && target !== this.lastButton))) {
      event.preventDefault();
    } else if (!repeat) {
      this.noteAct(isPress ? { key, button: target } : {});
    }
  }
}

/** A slow phone draws a change a good while later. */
export function whenSeen(act: () => void): void {
  requestAnimationFrame(() => requestAnimationFrame(act));
}

function letThrough(element: HTMLElement): void {
  element.style.pointerEvents = 'none';
  whenSeen(() => setTimeout(() => (element.style.pointerEvents = ''), LAST_STRETCH));
}

function areaAround({ x, y }: Place): DOMRect {
  return new DOMRect(x - REACH, y - REACH, 2 * REACH, 2 * REACH);
}

function isWithin({ left, top, right, bottom }: DOMRect, x: number, y: number): boolean {
  return x >= left && x <= right && y >= top && y <= bottom;
}

function findSpot({ around }: Press, x: number, y: number): Spot | undefined {
  return around.find((spot) => isNear(spot.x, x) && isNear(spot.y, y));
}

function isNear(a: number, b: number): boolean {
  return Math.abs(a - b) <= STEP / 2;
}

/** What is drawn anew at its place is the same for its user, and so is the next row's "remover" once a row has gone. */
function isSame(before: Element | null, now: Element | null): boolean {
  return before === now || (!before?.isConnected && nameOf(before) === nameOf(now));
}

function nameOf(control: Element | null): string {
  const [action] = control?.ariaLabel?.split(' ') ?? [];
  return `${control?.tagName} ${action} ${control?.textContent}`;
}

function take(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
