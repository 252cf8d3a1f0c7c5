import {
  MarketJson,
  MatchIntegrationsJson,
  MatchJson,
  MatchStatisticsJson,
  MatchStreamsJson,
  PrimaryColumnJson,
  SportsGroupJson,
} from '@modules/shared/models/offer-json';

/** One match with all that belongs to it. Its records are never changed in place: a change is a new record. */
export interface WorldMatch {
  /** Its id in the first generation; the `match_id` ends with it. */
  readonly number: number;
  readonly match: MatchJson;
  /** null until the match begins. */
  readonly statistics: MatchStatisticsJson | null;
  /** By `market_id`, in the order of the offer; closed ones stay until the match is gone. */
  readonly markets: ReadonlyMap<string, MarketJson>;
}

export type Outcome = 'won' | 'lost' | 'returned';

/** A match that is over, and how each selection of its markets ended. */
export interface FinishedMatch extends WorldMatch {
  readonly outcomes: ReadonlyMap<string, Outcome>;
}

/** The whole offer of one moment. */
export interface World {
  /** Milliseconds since the epoch. */
  readonly now: number;
  /** Disciplines, regions and leagues by `sports_group_id`, parents first. */
  readonly groups: ReadonlyMap<number, SportsGroupJson>;
  readonly columns: readonly PrimaryColumnJson[];
  /** By `match_id`: live, coming and just closed matches. */
  readonly matches: ReadonlyMap<string, WorldMatch>;
  /** The same matches by their number. */
  readonly matchesByNumber: ReadonlyMap<number, WorldMatch>;
  /** The selections of each combination that somebody has built, by its number less one. */
  readonly combinations: (readonly string[])[];
}

/** The records that changed, each once and as it is now; new ones among them. */
export interface WorldChanges {
  readonly matches: readonly MatchJson[];
  readonly markets: readonly MarketJson[];
  readonly statistics: readonly MatchStatisticsJson[];
  readonly groups: readonly SportsGroupJson[];
}

/** With either number the world is quiet: its clock can be moved on, but nothing happens by itself. */
export interface WorldOptions {
  /** Exactly so many live matches, all of football. */
  readonly live?: number;
  /** Exactly so many markets in every match, as far as its sport has them: football has 1,000. */
  readonly markets?: number;
}

export interface GroupPatch {
  readonly name?: string;
  readonly label?: string;
  readonly order?: number;
  /** Stays until one of the group's matches is added or begins. */
  readonly count?: { readonly prematch: number };
}

export interface MatchPatch {
  /** "open", "suspended" or "closed". */
  readonly status?: string;
  readonly score?: { readonly home: number; readonly away: number };
  /** The number of the period that is played now, from 1. */
  readonly period?: number;
  readonly minute?: number;
  /** ISO date and time of the start; the match begins when it would have anyway. */
  readonly date?: string;
  readonly info?: string | null;
  /** These two take the given fields, and keep the others. */
  readonly streams?: Partial<MatchStreamsJson>;
  readonly integrations?: MatchIntegrationsJson;
}

export interface MarketPatch {
  /** "open", "suspended" or "closed". */
  readonly status?: string;
  /** Moves the line under the market's id; the names of its selections follow. */
  readonly line?: number;
  /** A special offer, for one bet with at most this stake; null for none. */
  readonly fixed_stake?: number | null;
}

export interface SelectionPatch {
  readonly decimal?: number;
  /** "open", "suspended" or "closed". */
  readonly status?: string;
  /** Its market is offered without it. */
  readonly missing?: boolean;
}
