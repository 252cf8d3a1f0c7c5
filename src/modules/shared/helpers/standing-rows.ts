import { inject, Injectable } from '@angular/core';
import { PressShield, whenSeen } from '../modal/press-shield';

/** In milliseconds: for so long before it comes down, a finger can't turn back any more. */
const ON_ITS_WAY = 400;
/** In milliseconds: so long after its last step, a page that was scrolled has come to rest. */
const REST = 100;
/** In milliseconds: so long after a press, what it has opened or closed may still change the page. */
const OPENING = 3000;
/** In milliseconds: a tab has changed the markets below it by then. */
const TAB_OPENING = 1000;
/** In pixels: what stands higher lies under the header. */
const HEADER = 50;
/** In pixels: a smaller step brings nothing else under a finger. */
const STEP = 4;

type Places = ReadonlyMap<Element, DOMRect>;
type Rows = ReadonlyMap<HTMLElement, Places>;

/**
 * What one reads stands still, and what has moved takes no press of a finger that was on its way. The page is measured
 * when it is laid out differently and when it comes to rest, and of it only the rows on the screen.
 */
@Injectable({ providedIn: 'root' })
export class StandingRows {
  private readonly shield = inject(PressShield);
  /** Those that the browser draws. */
  private readonly rows = new Set<HTMLElement>();
  /** Where each row on the screen stood last, and its odds. */
  private places: Rows = new Map();
  private scrollTop = 0;
  private resting?: ReturnType<typeof setTimeout>;
  private touches = 0;
  /** What was pressed last on the page, where it stood, and since when that press or one in its dialog shows. */
  private pressed?: { readonly element: Element; readonly top: number; time: number };
  private readonly moved = new Map<HTMLElement, ReturnType<typeof setTimeout>>();

  private readonly followed = new WeakSet<Element>();
  /** It hears of a new layout before that is painted. */
  private readonly sizes = new ResizeObserver(() => this.look());
  /** Rows that change places need not change the size of anything. */
  private readonly children = new MutationObserver(() => {
    this.sizes.unobserve(document.body);
    this.sizes.observe(document.body);
  });

  constructor() {
    const options = { capture: true, passive: true };
    addEventListener('pointerdown', (event) => this.isRefused(event) && this.shield.takePress(), options);
    addEventListener('scroll', ({ target }) => this.hearScrolling(target as Node), options);
    for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
      addEventListener(type, ({ touches }) => (this.touches = touches.length), options);
    }
    addEventListener('click', ({ target }) => this.hearPress(target as Element), options);
  }

  add(row: HTMLElement): () => void {
    const onDrawingChange = (event: Event) => {
      if ((event as ContentVisibilityAutoStateChangeEvent).skipped) {
        this.rows.delete(row);
      } else {
        this.rows.add(row);
      }
    };
    row.addEventListener('contentvisibilityautostatechange', onDrawingChange);
    this.rows.add(row);
    queueMicrotask(() => this.followAround(row));
    return () => {
      row.removeEventListener('contentvisibilityautostatechange', onDrawingChange);
      this.rows.delete(row);
    };
  }

  /** Gives what brings the rows on the screen back to where they stand now, and tells whether it has found them. */
  remember(): () => boolean {
    this.note();
    const { places } = this;
    return () => this.bringBack(places);
  }

  private followAround(row: Element): void {
    for (let box = row.parentElement; box && !this.followed.has(box); box = box.parentElement) {
      this.followed.add(box);
      this.sizes.observe(box);
      this.children.observe(box, { childList: true });
    }
  }

  private hearPress(element: Element): void {
    const isInDialog = !!element.closest('[role=dialog]');
    const former = (isInDialog && this.pressed) || { element, top: topOf(element) };
    const pressed = { ...former, time: Infinity };
    this.pressed = pressed;
    whenSeen(() => (pressed.time = performance.now()));
  }

  private hearScrolling(scrolled: Node): void {
    // The browser also tells of the steps by which the rows were kept in their places.
    const hasMovedRows =
      scrolled === document ? scrollY !== this.scrollTop : [...this.rows].some((row) => scrolled.contains(row));
    if (hasMovedRows) {
      clearTimeout(this.resting);
      this.resting = setTimeout(() => {
        this.resting = undefined;
        this.note();
      }, REST);
    }
  }

  private look(): void {
    if (this.resting === undefined) {
      this.hold();
      const before = this.places;
      this.note();
      for (const [row, places] of this.places) {
        if (hasMoved(row, places, before)) {
          this.refusePresses(row);
        }
      }
    }
  }

  private note(): void {
    const places = new Map<HTMLElement, Places>();
    for (const row of this.rows) {
      const place = row.getBoundingClientRect();
      if (place.height > 0 && place.bottom > 0 && place.top < innerHeight) {
        const buttons = [row, ...row.querySelectorAll('button.odds')];
        places.set(row, new Map(buttons.map((button) => [button, button.getBoundingClientRect()])));
      }
    }
    this.places = places;
    this.scrollTop = scrollY;
  }

  /** Keeps the rows in their places where the browser doesn't. At the top of the page nothing above could give way. */
  private hold(): void {
    if (this.touches === 0 && scrollY > 0 && scrollY === this.scrollTop) {
      this.bringBack(this.places);
    }
  }

  /** Follows the first row that has moved with others: one that has left its neighbours isn't followed. */
  private bringBack(places: Rows): boolean {
    const steps = [...places]
      .map(([row, stood]) => ({ row, from: stood.get(row)!.top, to: row.getBoundingClientRect() }))
      .filter(({ from, to }) => from >= HEADER && to.height > 0)
      .sort((a, b) => a.from - b.from)
      .map(({ row, from, to }) => ({ row, step: Math.round(to.top - from) }));
    const first = steps.find(
      ({ row, step }) => step === 0 || steps.some((other) => other.row !== row && other.step === step),
    );
    if (first?.step) {
      const [top, place, opener] = [scrollY, topOf(first.row), this.findOpener(first.row)];
      scrollBy({ top: first.step, behavior: 'instant' });
      // A list that lies over the page doesn't follow it. And who opens something above the odds wants to see it.
      if (topOf(first.row) === place || (opener && topOf(opener.element) !== opener.top)) {
        scrollTo({ top, behavior: 'instant' });
      }
    }
    return !!first;
  }

  /**
   * What was just pressed and still stands there, though the row has moved: something has come or gone below it. A press
   * on what lies around the row, as one beside a dialog is, has opened nothing.
   */
  private findOpener(row: Element): typeof this.pressed {
    const { pressed } = this;
    const time = pressed?.element.closest('.markets-bar') ? TAB_OPENING : OPENING;
    const isRecent = pressed && performance.now() - pressed.time < time && !pressed.element.contains(row);
    return isRecent && topOf(pressed.element) === pressed.top ? pressed : undefined;
  }

  /** Such a press reaches what lies behind the row. */
  private isRefused({ target, clientX: x, clientY: y }: PointerEvent): boolean {
    return [...this.moved.keys()].some((row) => {
      const { left, top, right, bottom } = row.getBoundingClientRect();
      return (target as Element).contains(row) && x >= left && x <= right && y >= top && y <= bottom;
    });
  }

  private refusePresses(row: HTMLElement): void {
    clearTimeout(this.moved.get(row));
    row.style.pointerEvents = 'none';
    const end = setTimeout(() => {
      row.style.pointerEvents = '';
      this.moved.delete(row);
    }, ON_ITS_WAY);
    this.moved.set(row, end);
  }
}

/** So has a new row where another one stood, and one whose odds have moved up to fill a gap. */
function hasMoved(row: Element, places: Places, before: ReadonlyMap<Element, Places>): boolean {
  const former = before.get(row);
  if (former) {
    return [...former].some(([element, place]) => !isNear(place, places.get(element), STEP));
  }
  const place = places.get(row)!;
  return [...before].some(([other, stood]) => isNear(stood.get(other)!, place, place.height / 2));
}

function topOf(element: Element): number {
  return element.getBoundingClientRect().top;
}

function isNear(a: DOMRect, b: DOMRect | undefined, distance: number): boolean {
  return !!b && Math.abs(a.top - b.top) < distance && Math.abs(a.left - b.left) < distance;
}
