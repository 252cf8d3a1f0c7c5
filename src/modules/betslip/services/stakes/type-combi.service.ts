import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, filter, merge, ReplaySubject, Subject } from 'rxjs';
import { isAbove, shareEvenly, toAmount } from '../../base/betslip-amounts';
import { BetslipBet } from '../../classes/betslip-bet';
import { toTotalOdds } from '../../classes/to-total-odds';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { StoredStake } from '../../models/betslip-storage-data';
import { TotalOdds } from '../../models/total-odds';
import { RateBoostService } from './rate-boost.service';
import { TaxAdjustMode } from './tax.service';
import { TypeCalculator } from './type-calculator';

/** One bet on all active selections. */
@Injectable({ providedIn: 'root' })
export class TypeCombiService extends TypeCalculator<'type-combi'> {
  private readonly rateBoost = inject(RateBoostService);
  private readonly errors = inject(ErrorsService);
  private readonly bonusDividedMultiplier$ = inject(UserQueries).bonusDividedMultiplier$;

  protected readonly key = 'type-combi';

  totalStake = 0;
  possWinning = 0;
  possWinningWithoutExtraTax = 0;
  /** The win as the summary has last computed it. */
  calculatedWinning = 0;
  calculatedWinningWithoutExtraTax = 0;
  possMaxWinnings = 0;
  possMinWinnings = 0;
  /** The highest stake by the last validation; none when it isn't above 0. */
  limit = -1;
  /** One of the summary's fields is being typed. */
  focused = false;
  rateBoostValue?: number;
  /** What the user wanted to stake before a bonus put its own amount there. */
  private ownStake?: number;

  readonly totalStakeCombiChanged = new BehaviorSubject<number | null>(null);
  readonly totalOdds$ = new ReplaySubject<TotalOdds>(1);
  readonly totalOddsWithBonusMultiplier$ = new ReplaySubject<TotalOdds>(1);
  readonly possWinningCombiChanged = new Subject<number>();
  readonly betMaxChanged = new Subject<void>();
  readonly underMinimumStake$ = new Subject<boolean>();
  readonly possibleWinBelowStake$ = new Subject<boolean>();

  constructor() {
    super();
    this.rateBoost.rateBoostValue$.pipe(takeUntilDestroyed()).subscribe((value) => (this.rateBoostValue = value));
    this.bets.betsChanged
      .pipe(
        filter(({ reason }) => reason === BetsReason.LocalStorage),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.setNewTotalStake(toAmount(this.getStored()?.totalStake)));
    merge(this.bonus.checkInitialTotalStakeNotDividedBonusMoney$, this.user.multiplierChanged)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.followBonusStake());
  }

  /** Inactive bets don't count, whoever hands them over. */
  calculateTotalOdds(bets: readonly BetslipBet[], multiplier = 1): TotalOdds {
    const odds = this.multiplyOdds(bets.filter(({ isActive }) => isActive));
    // First, because these odds may decide whether there is a boost.
    this.rateBoost.totalOddsWithoutRateBoost$.next(toTotalOdds(odds * this.user.multiplier));
    return toTotalOdds(odds * (1 + (this.rateBoostValue ?? 0)) * multiplier);
  }

  calculateTotalStakeWithTax(): number {
    return this.tax.adjustTax(this.totalStake, TaxAdjustMode.none) || 0;
  }

  calculatePossWinning(odds: number, stakeWithTax: number, withExtraTax = true): number {
    const win = roundStake(odds) * stakeWithTax;
    return (withExtraTax ? this.tax.adjustExtraTax(win) : win) || 0;
  }

  /** The stake that wins `possWinning`. */
  calculateTotalStakeFromPossWinning(odds: number): number {
    return this.getStakeForWin(this.possWinning, roundStake(odds));
  }

  setPossWinning(win: number): void {
    this.possWinning = win;
    this.possWinningWithoutExtraTax = this.tax.subtractExtraTax(win);
  }

  setCalculatedWinning(win: number): void {
    this.calculatedWinning = win;
  }

  calculateAndSetWinningWithoutExtraTax(odds: number, stakeWithTax: number): void {
    this.calculatedWinningWithoutExtraTax = this.calculatePossWinning(odds, stakeWithTax, false);
  }

  /** Whoever hears of the new total may set another one at once: what follows goes by the last. */
  setNewTotalStake(total: number): void {
    this.totalStake = total;
    this.totalStakeCombiChanged.next(total);
    this.checkBonus(this.totalStake);
  }

  onTotalStakeCombiChanged(total: number): void {
    this.setNewTotalStake(total);
    this.setTotalStakeToLocalStorage();
  }

  /** Other types take it over, and they don't know the bonus. */
  setTotalStakeToLocalStorage(): void {
    this.store({ totalStake: this.ownStake ?? this.totalStake });
  }

  copyTotalStake(carried: StoredStake): void {
    const total = toAmount(this.user.getLocalChange().lastValue?.totalStake) || toAmount(carried);
    this.ownStake = undefined;
    const highest = this.user.isActivMultiplier() ? this.user.bonusMoney! : Infinity;
    this.onTotalStakeCombiChanged(Math.min(total, highest));
  }

  /** Sets the stake that wins so much. A bonus has a stake of its own. */
  copyPossWinning(win: StoredStake): void {
    if (!this.user.isActivMultiplier()) {
      const { decimal } = this.calculateTotalOdds(this.bets.getAllBets());
      this.onTotalStakeCombiChanged(this.getStakeForWin(toAmount(win), decimal));
    }
  }

  isPossibleWinBelowStake(): boolean {
    return this.totalStake > 0 && this.possWinning > 0 && isAbove(this.totalStake, this.possWinning);
  }

  isUnderMinimumStake(): boolean {
    return this.totalStake > 0 && this.totalStake < this.minimumStake;
  }

  isLimitExceed(): boolean {
    return this.hasLimit() && this.limit < this.totalStake;
  }

  isLimitLowerThanMinimumStake(): boolean {
    const { showOnBetslipType } = this.errors.getError(EError.LimitLowerThanMinimumStake);
    return !!showOnBetslipType?.[BetType.Combi] || (this.hasLimit() && this.limit < this.minimumStake);
  }

  onBetMax(): void {
    this.betMaxChanged.next();
  }

  /** A bonus that isn't divided is staked whole. Nobody stakes as much of their own money by switching it off. */
  private followBonusStake(): void {
    if (this.isBonusStakedWhole()) {
      this.ownStake ??= this.totalStake;
      this.onTotalStakeCombiChanged(this.user.bonusMoney!);
    } else if (this.ownStake !== undefined) {
      const stake = this.ownStake;
      this.ownStake = undefined;
      this.onTotalStakeCombiChanged(stake);
    }
  }

  private isBonusStakedWhole(): boolean {
    return (
      !this.bonusDividedMultiplier$.value &&
      this.user.isActivMultiplier() &&
      this.bonus.isActive &&
      this.user.displayMultiplier
    );
  }

  private hasLimit(): boolean {
    return this.user.logged && this.limit > 0;
  }

  private getStakeForWin(win: number, odds: number): number {
    return this.tax.subtractTax(shareEvenly(this.tax.subtractExtraTax(win), odds));
  }
}
