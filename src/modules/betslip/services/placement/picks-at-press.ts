import { DOCUMENT, inject, Injectable } from '@angular/core';
import { BonusService } from '@modules/bonus/bonus.service';
import { isAbove } from '../../base/betslip-amounts';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipCouponData, PlacedSelectionRate } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { WithdrawnPicks } from '../picks/withdrawn-picks';
import { TypeService } from '../stakes/type.service';

interface Press {
  /** Of the picks that take part, by their id. */
  readonly rates: ReadonlyMap<string, PlacedSelectionRate>;
  readonly totalStake: number;
  /** The user has read that a bonus pays, and what it wins. */
  readonly takesBonus: boolean;
}

/**
 * The picks as they stood there when the finger came down: whoever places them has chosen these, with their odds of then,
 * whatever has changed by the time that the finger is lifted.
 */
@Injectable({ providedIn: 'root' })
export class PicksAtPress {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly bonus = inject(BonusService);
  private readonly withdrawn = inject(WithdrawnPicks);
  private last?: Press;

  constructor() {
    const document = inject(DOCUMENT);
    // Captured: it runs before the press reaches a button.
    document.addEventListener('pointerdown', () => this.remember(), { capture: true });
    // A click by keyboard or by a screen reader has no other beginning.
    document.addEventListener('click', ({ detail }) => detail === 0 && this.remember(), { capture: true });
  }

  /**
   * Whether the picks that take part are still the same, and so is the money that pays. A bonus that has ended is switched
   * off: then the next press is told whose money it takes. Whoever hasn't heard yet that the operator has taken picks out
   * hears it now.
   */
  areStillThere(): boolean {
    this.bets.followOtherPages();
    if (this.withdrawn.haveLeft(this.bets.getActiveBets())) {
      this.withdrawn.asked$.next();
      return false;
    }
    if (this.bonus.isActive && !this.bonus.isExists) {
      this.bonus.toggle(false);
    }
    const { rates, takesBonus } = this.last ?? {};
    const now = this.bets.getActiveSelectionsIds();
    return (
      !rates ||
      (now.length === rates.size && now.every((id) => rates.has(String(id))) && takesBonus === this.takesBonus())
    );
  }

  /** The same for the whole betslip, which may cost no more than then: who wants to win a sum stakes more when odds fall. */
  isBetslipStillThere(): boolean {
    return this.areStillThere() && !isAbove(this.type.activeService.totalStake, this.last?.totalStake ?? Infinity);
  }

  /**
   * For whoever has to ask something before the bet goes out. Their answers are presses, too: what this gives is called
   * after them, has the present press count again, and lets it cost what the user has agreed to by then.
   */
  keep(): () => void {
    const { last } = this;
    return () => (this.last = last && { ...last, totalStake: this.type.activeService.totalStake });
  }

  /** Those of now for a pick that has come since. */
  getRate({ selection: { id, rate } }: BetslipBet): PlacedSelectionRate {
    return this.last?.rates.get(String(id)) ?? { id, rate: { ...rate } };
  }

  private remember(): void {
    const bets = this.bets.getActiveBets();
    this.last = {
      rates: new Map(bets.map(({ selection: { id, rate } }) => [String(id), { id, rate: { ...rate } }] as const)),
      totalStake: this.type.activeService.totalStake,
      takesBonus: this.takesBonus(),
    };
  }

  private takesBonus(): boolean {
    return this.bets.isSaidToTakeBonus(this.type.activeType);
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
