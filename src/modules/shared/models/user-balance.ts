/** The wallet's answer about the signed-in user's money. */
export interface UserBalance {
  readonly balance: number;
  readonly bonus_balance?: number | string;
  readonly saved_win?: number | null;
  readonly bonus_multiplier?: number;
  readonly bonus_code?: string;
  /** This and the next one as texts with two decimals. */
  readonly bonus_part?: string;
  readonly real_part?: string;
  readonly bonus_divided_multiplier?: boolean;
  readonly bonus_expire?: string;
  readonly currency?: string;
  /** Loyalty points. */
  readonly points?: number;
  readonly promo_deposit?: number;
  readonly cash_used_in_session?: number | string;
  readonly reality_check?: RealityCheck | null;
  readonly confirm_limits?: readonly PendingLimit[] | null;
  /** A name of our own: the operator's real one goes here. */
  readonly temporary_limits?: {
    readonly limit: number;
    readonly current_limit: number;
    readonly limit_warning_threshold: number;
  } | null;
}

/** What the user has played so far, shown from time to time. */
export interface RealityCheck {
  readonly played_hours: number;
  readonly bets: number;
  readonly wins: number;
  readonly sum: number;
}

/** A change of a limit that waits for the user's word. */
export interface PendingLimit {
  readonly pk: number;
  readonly type: string;
  readonly period: string;
  readonly value: number | string;
}

/** How far a temporary account may bet. */
export interface TemporaryLimits {
  readonly limit: number;
  readonly currentLimit: number;
  readonly limitWarningThreshold: number;
}
