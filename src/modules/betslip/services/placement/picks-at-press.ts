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
 * The picks as they stood there when the finger came down. These are placed, with their odds of then, whatever has
 * changed by the time that the finger is lifted.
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
   * Whether the same picks take part as at the press, and the same money pays. A bonus that has ended is switched off
   * here, so that the user sees their own money pay before they press again. If the operator has taken out picks and
   * the user hasn't heard of it yet, they hear it now.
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

  /**
   * Whether the whole betslip is still the same, and costs no more than at the press. It costs more when odds fall and
   * the user has typed the win.
   */
  isBetslipStillThere(): boolean {
    return this.areStillThere() && !isAbove(this.type.activeService.totalStake, this.last?.totalStake ?? Infinity);
  }

  /**
   * Keeps the present press over a question that the user is asked before the bet goes out: the answer is a press, too.
   * Call the function that this gives after the answer. The press then counts again, at the price of that moment, to
   * which the user has agreed.
   */
  keep(): () => void {
    const { last } = this;
    return () => (this.last = last && { ...last, totalStake: this.type.activeService.totalStake });
  }

  /** The odds at the press. A pick that has come since has its present ones. */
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
