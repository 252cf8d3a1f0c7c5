import type { MarketJson, RateJson, SelectionJson } from '@modules/shared/models/offer-json';
import { Outcome, WorldMatch } from '../world';
import { rateOf } from '../world/offer/odds';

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
  /** Discipline, region and league. */
  readonly groupIds: readonly number[];
  /** The match was being played. */
  readonly isLive: boolean;
  /** All combinations of a system have it. */
  readonly isBanker?: boolean;
  /** Once the match is over. */
  outcome?: Outcome;
}

/** One bet of a ticket: a single one, or a combination. */
export interface TicketPart {
  /** With its tax. */
  readonly stake: number;
  /** Parts with the same selection share its record. */
  readonly picks: readonly Pick[];
}

/** A betslip that a player has placed. */
export interface Ticket {
  readonly id: number;
  readonly uuid: string;
  readonly type: 'single' | 'combi' | 'system';
  readonly created: string;
  /** Of the shop where it was placed; online without one. */
  readonly place?: 'terminal' | 'POS';
  readonly currency: string;
  /** The odds format of the player. */
  readonly rateType: keyof RateJson;
  readonly parts: readonly TicketPart[];
  /** A part of the stake. */
  readonly tax: number;
  /** On winnings above the threshold. */
  readonly payoutTax?: { readonly threshold: number; readonly value: number };
  /** Multiplies the odds: 1.05 is 5 % more. */
  readonly boost: number;
  /** Of the bonus that has paid the stake; its wins are real money. */
  readonly bonus?: { readonly code: string; readonly multiplier: number };
  /** What the player took before or after the matches were over. */
  payout?: { readonly label: 'early cashout' | 'paid'; readonly amount: number };
  /** When a cashier has handed the money over. */
  paidAt?: string;
}

/** A bet that gets its number when it is taken. */
export type TicketDraft = Omit<Ticket, 'id' | 'uuid' | 'created'>;

/** A selection as it stands in the offer now. */
export function pickOf({ match }: WorldMatch, market: MarketJson, selection: SelectionJson): Pick {
  return {
    matchId: match.match_id,
    matchName: [match.home, match.away].flatMap((side) => side?.join(' / ') || []).join(' vs '),
    matchDate: match.date,
    marketId: market.market_id,
    marketName: market.name ?? '',
    selectionId: selection.selection_id,
    selectionName: selection.name,
    rate: selection.rate ?? rateOf(1.01),
    groupIds: match.sports_groups_ids,
    isLive: match.state.is_live,
  };
}

/** What the player reads on the coupon. */
export function uuidOf(id: number): string {
  return `K${String(id).padStart(10, '0')}`;
}

/** Each selection once. */
export function picksOf({ parts }: TicketDraft): Pick[] {
  return [...new Set(parts.flatMap(({ picks }) => picks))];
}

export function stakeOf({ parts }: TicketDraft): number {
  return cents(parts.reduce((sum, { stake }) => sum + stake, 0));
}

/** All ways to take so many of a list, in its order. */
export function combinations<T>(list: readonly T[], size: number): T[][] {
  return size === 0
    ? [[]]
    : list.flatMap((item, index) => combinations(list.slice(index + 1), size - 1).map((others) => [item, ...others]));
}

/** To the nearest cent; half a cent counts as a whole one, also where it is a little less in binary. */
export function cents(amount: number): number {
  return Math.round((amount + 0.00001) * 100) / 100;
}
