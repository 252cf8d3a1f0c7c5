import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { MyLimits } from '@modules/user-manager/models/my-limits';

/** The kinds of a player who has one limit each, with a chosen period. */
export enum NonParallelLimitsType {
  betting = 'wager',
  losses = 'lost',
  deposit = 'deposit',
  gameSession = 'game_session_time',
  singleBet = 'single_bet',
}

/** One limit of a player who has one for each period. Amounts are texts with two decimals; "0.00" is no limit. */
export interface ParallelLimit {
  readonly type: MyLimitType;
  readonly period: MyLimitPeriod;
  readonly value: string;
  /** What is used of it in the period that runs. */
  readonly sum?: number | string | null;
  /** A change that doesn't hold yet, and from when it does. */
  readonly future_value?: number | string | null;
  readonly future_valid_from?: string | null;
}

export interface ParallelLimitsResponse {
  readonly has_parallel_limits: true;
  readonly currency: string;
  readonly types: readonly MyLimitType[];
  readonly limits: readonly ParallelLimit[];
  /** Suggested amounts, by type and period: "deposit_D". */
  readonly defaults?: Readonly<Record<string, number | string | null>>;
}

export type LimitsResponse = ParallelLimitsResponse | (MyLimits & { readonly has_parallel_limits?: false });

/** A limit as the form shows it. */
export interface PreparedLimit extends ParallelLimit {
  /** Type and period, joined by "_": the name of its field. */
  readonly name: string;
  /** Of amounts the currency, of times the unit. */
  readonly currency: string;
  readonly currencyFormat: string;
  readonly defaultValue: number | string | null;
}

/** A limit that holds, or one that will. */
export interface DatedLimit {
  readonly type: NonParallelLimitsType;
  readonly startDate?: string | null;
  readonly endDate?: string | null;
  readonly limit: number;
}

export interface ActiveAndFutureLimits {
  readonly active: readonly (DatedLimit & { readonly amount?: number | string | null })[];
  readonly future: readonly DatedLimit[];
}

/** A time for which players can shut their account. */
export interface BlockPeriod {
  /** Names the period to the server. */
  readonly key: number | string;
  readonly name: string;
}

export interface TimeBlockResponse {
  /** The rules of the United Kingdom hold. */
  readonly is_uk?: boolean;
  readonly block_periods?: Readonly<Partial<Record<TimeBlocksType, readonly BlockPeriod[]>>>;
}

export enum TimeBlocksType {
  shortBreak = 'short-break',
  selfExclusion = 'self-exclusion',
}
