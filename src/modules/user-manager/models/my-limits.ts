type LimitKind = 'wager' | 'deposit' | 'lost';

/** The player's own limits with what is used of them; a change to come has the names in "future". */
export type MyLimits = {
  readonly [Kind in LimitKind as `${Kind}_limit` | `${Kind}_sum` | `${Kind}_limit_future`]?: number | string | null;
} & {
  readonly [
    Kind in LimitKind as
      | `${Kind}_limit_period`
      | `${Kind}_sum_reset_date`
      | `${Kind}_limit_period_future`
      | `${Kind}_limit_valid_from_future`
  ]?: string | null;
} & {
  readonly game_session_time_limit?: number | null;
  readonly game_session_used?: number | null;
  readonly game_session_time_limit_future?: number | null;
  readonly game_session_time_limit_valid_from_future?: string | null;
};
