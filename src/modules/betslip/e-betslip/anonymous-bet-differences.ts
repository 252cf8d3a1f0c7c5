import { Participants } from '@modules/shared/models/participants';
import { BetType } from '../enums/bet-type.enum';

/** How a betslip has changed since it was stored. Whatever hasn't is left out. */
export interface AnonymousBetDifferences {
  /** Selections with other odds. */
  readonly rate?: readonly ChangedOdds[];
  /** Selections that are gone; only of a betslip that was stored as text. */
  readonly finished?: readonly Pick<SelectionsLookupRow, 'event_name' | 'market_name'>[];
  readonly selectionsLength?: { readonly before: number; readonly after: number; readonly difference: number };
  readonly activeType?: { readonly before: BetType; readonly after: BetType };
  readonly noBets?: true;
}

export interface ChangedOdds {
  /** Of the market. */
  readonly name: string;
  readonly participants: Participants;
  /** Decimal odds, as all here. */
  readonly before: number;
  readonly after: number;
  readonly isSuspended: boolean;
  readonly increased: boolean;
  readonly decreased: boolean;
}

/** What the first-generation offer says of the selections of one market. */
export interface SelectionsLookupRow {
  readonly event_id: number;
  readonly market_id: number;
  readonly event_name: string;
  readonly market_name: string;
  readonly selections: readonly { readonly id: number }[];
}
