import type { RateJson } from '@modules/shared/models/offer-json';
import { Outcome } from '../world';

/** One selection of a bet, as it was when the bet was placed. */
export interface Pick {
  readonly matchId: string;
  readonly matchName: string;
  readonly matchDate: string;
  readonly marketId: string;
  readonly marketName: string;
  readonly selectionId: string;
  readonly selectionName: string;
  readonly rate: RateJson;
  /** Once the match is over. */
  outcome?: Outcome;
}

/** A bet that a player has placed. */
export interface Ticket {
  readonly id: number;
  readonly uuid: string;
  readonly type: 'single' | 'combi' | 'system';
  readonly created: string;
  /** In all. */
  readonly stake: number;
  readonly picks: readonly Pick[];
  /** How many selections go together. Only a system has several such numbers, or one below the number of its picks. */
  readonly sizes: readonly number[];
  /** What the player took before or after the matches were over. */
  payout?: { readonly label: 'early cashout' | 'paid'; readonly amount: number };
}

/** The combinations that are bets of their own, the short ones first. */
export function partsOf({ picks, sizes }: Ticket): Pick[][] {
  return sizes.flatMap((size) => combinations(picks, size));
}

function combinations<T>(list: readonly T[], size: number): T[][] {
  return size === 0
    ? [[]]
    : list.flatMap((item, index) => combinations(list.slice(index + 1), size - 1).map((others) => [item, ...others]));
}
