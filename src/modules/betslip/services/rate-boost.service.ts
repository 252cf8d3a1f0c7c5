/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable, of } from 'rxjs';
import { CouponRateBoostData, RateBoost, RateBoostSettings } from '../models/rate-boost';
import { TotalOdds } from '../models/total-odds';

/** By how much the odds of a combination rise. It knows neither combinations nor validation: they write into its streams. */
@Injectable({ providedIn: 'root' })
export class RateBoostService {
  /** From validation. */
  readonly rateBoostUpdate$ = new BehaviorSubject<RateBoost | undefined>(undefined);
  /** From the summaries. */
  readonly totalStakeUpdate$ = new BehaviorSubject(0);
  /** From the combination. */
  readonly totalOddsWithoutRateBoost$ = new BehaviorSubject<TotalOdds | undefined>(undefined);
  readonly rateBoostSettings$: Observable<RateBoostSettings> = EMPTY;
  /** The boost in force, 0.1 for 10 %, or nothing. */
  readonly rateBoostValue$: Observable<number | undefined> = of(undefined);
  /** Of the next threshold, in whole percent; not a number when there is none. */
  readonly nextRateBoostValuePercent$: Observable<number> = EMPTY;
  /** How many more selections reach it; not a number when there is none. */
  readonly nextBoostTresholdDifference$: Observable<number> = EMPTY;

  /** The last answer of the validation offers both the boost and the lower tax. */
  isRateBoostAndLowerTaxAvailable = false;
  couponRateBoostData: CouponRateBoostData = {};

  usesBonus(_totalOdds: TotalOdds | undefined): boolean {
    return false;
  }

  getBoostTresholds(_settings: RateBoostSettings): readonly number[] {
    return [];
  }

  getNextBoostTreshold(_settings: RateBoostSettings): number | undefined {
    return undefined;
  }

  getNumberOfActiveSelections(_settings: RateBoostSettings): number {
    return 0;
  }

  updateMerchantCouponRateBoostData(): void {}
}
