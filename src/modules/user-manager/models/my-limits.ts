type LimitKind = 'wager' | 'deposit' | 'lost' | 'single_bet';
type Amount = number | string | null;

/** The player's own limits, one a kind, with what is used of them; a change to come has the names in "future". */
export type MyLimits = {
  readonly [Kind in LimitKind as `${Kind}_limit` | `${Kind}_sum` | `${Kind}_limit_future`]?: Amount;
} & {
  readonly [
    Kind in LimitKind | 'game_session_time' as
      | `${Kind}_limit_period`
      | `${Kind}_limit_current_period_start`
      | `${Kind}_sum_reset_date`
      | `${Kind}_limit_period_future`
      | `${Kind}_limit_valid_from_future`
      | `${Kind}_limit_valid_until_future`
  ]?: string | null;
} & {
  readonly game_session_time_limit?: Amount;
  readonly game_session_used?: Amount;
  readonly game_session_time_limit_future?: Amount;
  /** Absent or false. Otherwise the answer holds one limit for each period, in other fields. */
  readonly has_parallel_limits?: boolean;
};
