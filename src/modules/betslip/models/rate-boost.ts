import { TotalOdds } from './total-odds';

/** From how many selections on the odds of a combination rise, and which selections count. */
export interface RateBoostSettings {
  /** By the number of selections; 0.1 is 10 %. */
  readonly boost?: Readonly<Record<string, { readonly boostValue: number }>>;
  /** Sports, regions or leagues; every selection counts when there are none. */
  readonly sportsGroups?: readonly number[];
  readonly minSelectionRate: number;
}

/** The boost of the validated betslip: 1.1 is 10 % more. */
export interface RateBoost {
  readonly value?: number | string | null;
}

/** What a shop's second screen shows of the boost. */
export interface CouponRateBoostData {
  rateBoostValue?: number;
  totalOddsWithoutRateBoost?: TotalOdds;
  nextRateBoostValuePercent?: number;
  nextBoostTresholdDifference?: number;
}
