import { DOCUMENT, inject, Injectable } from '@angular/core';
import { HandClicks } from './hand-clicks';

/**
 * Remembers on which offer a press has begun: odds, or what a placed bet pays now. Lists move and prices change at any
 * moment: a finger that is lifted from something else than it was put on has not chosen it.
 */
@Injectable({ providedIn: 'root' })
export class PressedOffer {
  private readonly handClicks = inject(HandClicks);
  private begun?: { readonly offer: string; readonly price: number };
  /** Whether the last press was begun by a finger or a mouse, not by a key. */
  private isByHand = false;

  constructor() {
    const document = inject(DOCUMENT);
    // Runs before the press reaches a button, and also for presses that hit none.
    // A key that is held down begins nothing new.
    const forget = (event: Event) => {
      if (!(event as KeyboardEvent).repeat) {
        this.begun = undefined;
        this.isByHand = event.type === 'pointerdown';
      }
    };
    document.addEventListener('pointerdown', forget, { capture: true });
    document.addEventListener('keydown', forget, { capture: true });
  }

  begin(offer: string, price = 0): void {
    this.begun = { offer, price };
  }

  /**
   * Whether the click ends on the offer on which it began, at no lower price. One by a key or a screen reader may have no
   * beginning, and has nothing to do with where a finger was put before.
   */
  hasChosen(click: MouseEvent, offer: string, price = 0): boolean {
    const isByHand = this.handClicks.has(click);
    const begun = isByHand === this.isByHand ? this.begun : undefined;
    this.begun = undefined;
    return begun ? begun.offer === offer && price >= begun.price : !isByHand;
  }
}
