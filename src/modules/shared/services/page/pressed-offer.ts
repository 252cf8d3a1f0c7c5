import { DOCUMENT, inject, Injectable } from '@angular/core';
import { HandClicks } from './hand-clicks';

/**
 * Remembers on which offer a press has begun: odds, or what a placed bet pays now. Lists move and prices change at any
 * moment: a finger that is lifted from something else than it was put on has not chosen it.
 */
@Injectable({ providedIn: 'root' })
export class PressedOffer {
  private readonly handClicks = inject(HandClicks);
  /** The last press, by hand or by key. */
  private last?: Event;
  private readonly begun = new WeakMap<Event, { readonly offer: string; readonly price: number }>();

  constructor() {
    const document = inject(DOCUMENT);
    // Runs before the press reaches a button, and also for presses that hit none.
    // A key that is held down begins nothing new.
    const note = (event: Event) => {
      if (!(event as KeyboardEvent).repeat) {
        this.last = event;
      }
    };
    document.addEventListener('pointerdown', note, { capture: true });
    document.addEventListener('keydown', note, { capture: true });
  }

  begin(offer: string, price = 0): void {
    if (this.last) {
      this.begun.set(this.last, { offer, price });
    }
  }

  /**
   * Whether the click ends on the offer on which it began, at no lower price. One by a key or a screen reader may have no
   * beginning, and has nothing to do with where a finger was put before.
   */
  hasChosen(click: MouseEvent, offer: string, price = 0): boolean {
    const press = this.handClicks.getPress(click);
    const beginning = press ?? (this.last?.type === 'keydown' ? this.last : undefined);
    const begun = beginning && this.begun.get(beginning);
    if (beginning) {
      this.begun.delete(beginning);
    }
    return begun ? begun.offer === offer && price >= begun.price : !press;
  }
}
