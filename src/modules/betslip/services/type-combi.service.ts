/* eslint-disable @typescript-eslint/class-literal-property-style, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { BehaviorSubject, ReplaySubject, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { StoredStake } from '../models/betslip-storage-data';
import { TotalOdds } from '../models/total-odds';
import { BetslipBaseClass } from '../shared/base/betslip-base-class';

/** One bet on all active selections. */
@Injectable({ providedIn: 'root' })
export class TypeCombiService extends BetslipBaseClass {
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

  readonly totalStakeCombiChanged = new BehaviorSubject<number | null>(null);
  readonly totalOdds$ = new ReplaySubject<TotalOdds>(1);
  readonly totalOddsWithBonusMultiplier$ = new ReplaySubject<TotalOdds>(1);
  readonly possWinningCombiChanged = new Subject<number>();
  readonly betMaxChanged = new Subject<void>();
  readonly underMinimumStake$ = new Subject<boolean>();
  readonly possibleWinBelowStake$ = new Subject<boolean>();

  get minimalSingleRate(): number {
    return 0;
  }

  calculateTotalOdds(_bets: readonly BetslipBet[], _multiplier = 1): TotalOdds {
    return { decimal: 1, fractional: '0/1', american: '1' };
  }

  calculateTotalStakeWithTax(): number {
    return 0;
  }

  calculatePossWinning(_odds: number, _stakeWithTax: number, _withExtraTax = true): number {
    return 0;
  }

  calculateTotalStakeFromPossWinning(_odds: number): number {
    return 0;
  }

  setPossWinning(win: number): void {
    this.possWinning = win;
  }

  setCalculatedWinning(win: number): void {
    this.calculatedWinning = win;
  }

  calculateAndSetWinningWithoutExtraTax(_odds: number, _stakeWithTax: number): void {}

  setNewTotalStake(total: number): void {
    this.totalStake = total;
    this.totalStakeCombiChanged.next(total);
  }

  onTotalStakeCombiChanged(total: number): void {
    this.setNewTotalStake(total);
  }

  setTotalStakeToLocalStorage(): void {}

  copyTotalStake(_total: StoredStake): void {}

  copyPossWinning(_win: StoredStake): void {}

  isPossibleWinBelowStake(): boolean {
    return false;
  }

  isUnderMinimumStake(): boolean {
    return false;
  }

  isLimitExceed(): boolean {
    return false;
  }

  isLimitLowerThanMinimumStake(): boolean {
    return false;
  }

  onBetMax(): void {
    this.betMaxChanged.next();
  }
}
