import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BonusService } from '@modules/bonus/bonus.service';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { HandClicks } from '@modules/shared/services/page/hand-clicks';
import { isAbove } from '../../base/betslip-amounts';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetslipCouponData, PlacedSelectionRate } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { WithdrawnPicks } from '../picks/withdrawn-picks';
import { TypeCombiService } from '../stakes/type-combi.service';
import { TypeService } from '../stakes/type.service';
import { UserService } from '../user.service';
import { REFUSED } from './outcome-words';
import { PlacementNoticesService } from './placement-notices.service';

/** In milliseconds: for so long before it comes down, a finger can't turn back. */
const LAST_STRETCH = 300;

const BONUS_GONE = {
  title: REFUSED,
  detail: 'O seu bônus já não paga esta aposta. Nada foi enviado. Se apostar agora, você paga com o seu próprio saldo.',
};

interface Press {
  /** Of the picks that take part, by their id. */
  readonly rates: ReadonlyMap<string, PlacedSelectionRate>;
  readonly totalStake: number;
  /** The user has read that a bonus pays, and what it wins. */
  readonly takesBonus: boolean;
}

/** What stood there before the odds of a pick fell. */
interface FallenOdds {
  readonly id: string;
  readonly rate: Rate;
  readonly totalStake: number;
  readonly typedWin?: number;
}

/**
 * The picks as they stood there when the finger came down. These are placed, with their odds of then, whatever has
 * changed by the time that the finger is lifted. Odds that fell while it came down count as they were before: the operator
 * then takes or refuses the bet as its user has chosen.
 */
@Injectable({ providedIn: 'root' })
export class PicksAtPress {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly bonus = inject(BonusService);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly user = inject(UserService);
  private readonly combi = inject(TypeCombiService);
  private readonly rejected$ = inject(PlacementNoticesService).rejected$;
  private last?: Press;
  /** Of all picks, as they stand there now. */
  private rates: ReadonlyMap<string, Rate> = new Map();
  /** They fell so lately that whoever presses now can't have heeded it. */
  private fallen: readonly FallenOdds[] = [];
  /** So has the bonus that was said to pay. */
  private hasLostBonus = false;

  constructor() {
    this.bets.betsChanged.pipe(takeUntilDestroyed()).subscribe(() => this.followOdds());
    this.bonus.ending$.pipe(takeUntilDestroyed()).subscribe(() => this.followBonus());
    const document = inject(DOCUMENT);
    const handClicks = inject(HandClicks);
    const presses = new WeakMap<Event, Press>();
    // A click by keyboard or by a screen reader has no other beginning.
    const remember = (event: Event) => {
      const press = handClicks.getPress(event) ?? event;
      this.last = presses.get(press) ?? this.look();
      presses.set(press, this.last);
    };
    // Captured: it runs before the press reaches a button.
    document.addEventListener('pointerdown', remember, { capture: true });
    document.addEventListener('click', remember, { capture: true });
  }

  /** What the user wants to win, unless they have typed a stake since. */
  private get typedWin(): number | undefined {
    const { lastChanged, lastValue } = this.user.getLocalChange();
    return lastChanged === 'possWinning' ? Number(lastValue?.possWinning) : undefined;
  }

  /**
   * Whether the same picks take part as at the press, and the same money pays. If the operator has taken out picks, or the
   * bonus has ended, and the user hasn't heard of it yet, they hear it now.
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
    if (takesBonus && !this.takesBonus()) {
      this.rejected$.next(BONUS_GONE);
      return false;
    }
    const now = this.bets.getActiveSelectionsIds();
    return (
      !rates ||
      (now.length === rates.size && now.every((id) => rates.has(String(id))) && takesBonus === this.takesBonus())
    );
  }

  /**
   * Whether the whole betslip is still the same, and costs no more than at the press. When odds fall, whoever has typed
   * the win would have to pay more for it: they get the stake at the press, like the odds.
   */
  isBetslipStillThere(): boolean {
    if (!this.areStillThere()) {
      return false;
    }
    const { totalStake = Infinity } = this.last ?? {};
    const costsMore = isAbove(this.type.activeService.totalStake, totalStake);
    if (costsMore && this.type.activeType === BetType.Combi && this.typedWin !== undefined) {
      this.combi.setNewTotalStake(totalStake);
      return true;
    }
    return !costsMore;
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

  private look(): Press {
    const rates = this.bets.getActiveBets().map(({ selection }) => {
      const entry = { id: selection.id, rate: { ...this.getSeenRate(selection) } };
      return [String(selection.id), entry] as const;
    });
    return {
      rates: new Map(rates),
      totalStake: this.getSeenStake(),
      takesBonus: this.hasLostBonus || this.takesBonus(),
    };
  }

  /** The best odds that stood there while the finger came down. */
  private getSeenRate({ id, rate: now }: Selection): Rate {
    return this.fallen
      .filter((entry) => entry.id === String(id))
      .reduce((best, { rate }) => (rate.decimal > best.decimal ? rate : best), now);
  }

  /** The lowest stake that stood there for the typed win while the finger came down. A typed stake follows no odds. */
  private getSeenStake(): number {
    const { typedWin } = this;
    const fallen = this.fallen.filter((entry) => typedWin !== undefined && entry.typedWin === typedWin);
    return Math.min(this.type.activeService.totalStake, ...fallen.map(({ totalStake }) => totalStake));
  }

  private followOdds(): void {
    const { typedWin } = this;
    const { totalStake } = this.type.activeService;
    const rates = new Map(this.bets.getAllBets().map(({ selection: { id, rate } }) => [String(id), rate]));
    const fallen: readonly FallenOdds[] = [...this.rates]
      .filter(([id, { decimal }]) => decimal > (rates.get(id)?.decimal ?? Infinity))
      .map(([id, rate]) => ({ id, rate, totalStake, typedWin }));
    this.rates = rates;
    if (fallen.length > 0) {
      this.fallen = [...this.fallen, ...fallen];
      afterLastStretch(() => (this.fallen = this.fallen.filter((entry) => !fallen.includes(entry))));
    }
  }

  private followBonus(): void {
    if (this.takesBonus()) {
      this.hasLostBonus = true;
      afterLastStretch(() => (this.hasLostBonus = false));
    }
  }

  private takesBonus(): boolean {
    return this.bets.isSaidToTakeBonus(this.type.activeType);
  }
}

/** What has changed is drawn with the next frame. */
function afterLastStretch(forget: () => void): void {
  requestAnimationFrame(() => setTimeout(forget, LAST_STRETCH));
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
