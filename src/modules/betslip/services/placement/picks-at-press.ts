import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isAbove } from '../../base/betslip-amounts';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipCouponData, PlacedSelectionRate } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { TypeService } from '../stakes/type.service';

/**
 * The picks as they stood there when the finger came down: whoever places them has chosen these, with their odds of then,
 * whatever has changed by the time that the finger is lifted.
 */
@Injectable({ providedIn: 'root' })
export class PicksAtPress {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private rates?: ReadonlyMap<string, PlacedSelectionRate>;
  private totalStake = Infinity;

  constructor() {
    const document = inject(DOCUMENT);
    // Captured: it runs before the press reaches a button.
    document.addEventListener('pointerdown', () => this.remember(), { capture: true });
    // A click by keyboard or by a screen reader has no other beginning.
    document.addEventListener('click', ({ detail }) => detail === 0 && this.remember(), { capture: true });
  }

  /** Whether the picks that take part are still the same. */
  areStillThere(): boolean {
    this.bets.followOtherPages();
    const now = this.bets.getActiveSelectionsIds();
    return !this.rates || (now.length === this.rates.size && now.every((id) => this.rates!.has(String(id))));
  }

  /** The same for the whole betslip, which may cost no more than then: who wants to win a sum stakes more when odds fall. */
  isBetslipStillThere(): boolean {
    return this.areStillThere() && !isAbove(this.type.activeService.totalStake, this.totalStake);
  }

  /** Those of now for a pick that has come since. */
  getRate({ selection: { id, rate } }: BetslipBet): PlacedSelectionRate {
    return this.rates?.get(String(id)) ?? { id, rate: { ...rate } };
  }

  private remember(): void {
    this.totalStake = this.type.activeService.totalStake;
    this.rates = new Map(
      this.bets.getActiveBets().map(({ selection: { id, rate } }) => [String(id), { id, rate: { ...rate } }] as const),
    );
  }
}

/** The same request with other odds. */
export function withRates(coupon: BetslipCouponData, rates: readonly PlacedSelectionRate[]): BetslipCouponData {
  const find = (id?: SelectionId) => rates.find((entry) => entry.id === id);
  return {
    ...coupon,
    bets: coupon.bets.map((bet) => ({
      ...bet,
      bet_items: bet.bet_items.map((item) => ({
        ...item,
        rate: { ...(find(item.hash ?? item.id)?.rate ?? item.rate) },
      })),
    })),
  };
}
