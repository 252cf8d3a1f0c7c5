import { DOCUMENT, inject, Injectable } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';

/**
 * Remembers what a press has begun on. Lists move and lines change at any moment: a finger that is lifted from other
 * odds than it was put on has not chosen them.
 */
@Injectable({ providedIn: 'root' })
export class PressedOdds {
  private pressed?: string;

  constructor() {
    // Runs before the press reaches a button, and also for presses that hit none.
    inject(DOCUMENT).addEventListener('pointerdown', () => (this.pressed = undefined), { capture: true });
  }

  begin(selectionId: string, line: MarketApi2['line']): void {
    this.pressed = `${selectionId} ${line}`;
  }

  /** Whether the click ends on the odds on which it began. One by keyboard has no other beginning. */
  hasChosen({ detail }: Pick<MouseEvent, 'detail'>, selectionId: string, line: MarketApi2['line']): boolean {
    return detail === 0 || this.pressed === `${selectionId} ${line}`;
  }
}
