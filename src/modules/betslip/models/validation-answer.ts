import { SelectionId } from '../classes/betslip-bet';
import { RateBoost } from './rate-boost';

export interface ValidationConflict {
  readonly conflictedSelection: SelectionId;
}

/** What the operator offers for a betslip without a bonus. */
export interface OfferedBonuses {
  readonly rateBoost?: boolean;
  readonly lowerTax?: boolean;
}

/** The answer for single bets and combinations. */
export interface ValidationResponse {
  readonly rateBoost?: RateBoost;
  readonly availableBonuses?: OfferedBonuses;
  readonly conflicts?: readonly ValidationConflict[];
  /** Selections that the operator doesn't offer any more. */
  readonly missedSelections?: readonly SelectionId[];
  /** Replaces the tax of the settings for this betslip. */
  readonly customTax?: number | null;
  /** Of single bets: the highest stake by selection. */
  readonly limits?: Readonly<Record<string, number>>;
  /** Of a combination. */
  readonly limit?: number;
}

/** One combination of a system; the answer for a system is a list of them. */
export interface ValidationVariant {
  readonly selections: readonly unknown[];
  readonly conflicts?: readonly ValidationConflict[];
  /** None when it isn't above 0. */
  readonly limit?: number;
  readonly customTax?: number | null;
}

export type ValidationAnswer = ValidationResponse | readonly ValidationVariant[];
