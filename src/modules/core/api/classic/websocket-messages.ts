import { Market } from '@modules/shared/models/market';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** The channels of the first-generation socket, and the key by which each is filtered. */
export const FILTER_KEYS = {
  sportsGroups: '_parent',
  matches: '_sports_group',
  markets: '_sport_event',
  user: 'session_id',
} as const;

export type WebsocketChannel = keyof typeof FILTER_KEYS;
/** The id of a sports group, a match or a session; "live" for the top list of live matches. */
export type ChannelParameter = number | string;

/** Any message of the server. */
export interface ServerMessage {
  /** "pong" answers a ping. */
  readonly action?: string;
  /** The channel's name and its parameter, joined by "_". */
  readonly channel?: string;
}

/** A record of the offer as it comes. */
export type Incoming<Model> = Model & { readonly channel: string };

export interface AddMarketEvent {
  readonly incoming: Incoming<Market>;
}

export interface UpdateMarketEvent extends AddMarketEvent {
  readonly index: number;
}

export interface AddSportsGroupEvent {
  readonly incoming: Incoming<SportsGroup>;
}

export interface UpdateSportsGroupEvent extends AddSportsGroupEvent {
  readonly index: number;
}

/** The early cash-out of one of the user's bets. */
export interface MyBetEvent {
  readonly betslipId: number;
  /** Whether the offer can be taken now. */
  readonly active: boolean;
  readonly value: number;
}

/** A record for this user alone, such as a coupon to be printed. */
export interface PersonalRecord {
  readonly id: number | string;
  readonly [field: string]: unknown;
}

export interface UserEvent extends ServerMessage {
  /** For example "early_cashout". */
  readonly type?: string;
  /** A `MyBetEvent` or a `PersonalRecord`. */
  readonly data?: object;
}
