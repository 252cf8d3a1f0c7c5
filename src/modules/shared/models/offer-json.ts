/**
 * The JSON records of the second-generation offer API and its sockets, as the server sends them.
 * An optional key may be absent; null counts as absent.
 */

export interface RateJson {
  decimal: number;
  fractional: string;
  american: string;
}

/** "open", "suspended" and "closed" have a meaning; any other text hides the record. */
export type OfferStatusJson = string;

export interface SelectionJson {
  selection_id: string;
  name: string;
  order: number;
  status: OfferStatusJson;
  rate?: RateJson | null;
}

export interface MarketsGroupJson {
  markets_group_id: number;
  name: string;
  position?: number | null;
}

/** Texts by language, such as "en". */
export type NamesJson = Record<string, string>;

export interface MarketJson {
  /** Begins with "bg" when that provider offers the market. */
  market_id: string;
  match_id: string;
  is_primary: boolean;
  /** The id of a `PrimaryColumnJson`. */
  primary_column?: number | null;
  markets_group?: MarketsGroupJson | null;
  markets_class_id: number;
  name: string;
  names?: NamesJson;
  label?: string | null;
  position?: number | null;
  line?: number | string | null;
  fixed_stake?: number | null;
  state: { status: OfferStatusJson };
  selections?: SelectionJson[];
  /** Only on socket messages: "markets_" and the match's id. */
  channel?: string;
}

export interface SportsGroupCountJson {
  prematch: number;
}

/** A node of the offer tree: discipline, region or league. */
export interface SportsGroupJson {
  sports_group_id: number;
  /** null for a discipline. */
  parent_id: number | null;
  name: string;
  label?: string | null;
  names?: NamesJson;
  order?: number | null;
  count?: SportsGroupCountJson | null;
  /** Only on socket messages: "sports-groups_" and the parent's id, or "null". */
  channel?: string;
}

export interface MatchStateJson {
  status: OfferStatusJson;
  is_live: boolean;
  is_pre: boolean;
  is_stale: boolean;
  markets_count: number;
}

export interface MatchIntegrationsJson {
  livescorepro_id?: string | null;
  scoreframe_id?: string | null;
  bg_betbuilder?: boolean;
  abios_enabled?: boolean;
  score_tracker?: string | null;
  betbuilder_id?: string | null;
}

export interface MatchStreamsJson {
  enabled: boolean;
  countries: string[];
  stream_provider: string | null;
}

export interface MatchJson {
  /** Begins with the provider's prefix: "m:", "bc:" or "bg:". */
  match_id: string;
  /** ISO date and time of the start. */
  date: string;
  name?: string | null;
  home?: string[];
  away?: string[];
  home_labels?: string[];
  away_labels?: string[];
  /** Discipline, region and league. */
  sports_groups_ids: number[];
  /** The groups themselves: sent by the socket, filled in by the client for answers over HTTP. */
  sports_groups?: (SportsGroupJson | null | undefined)[];
  /** Higher comes first. */
  rank?: number | null;
  info?: string | null;
  state: MatchStateJson;
  integrations?: MatchIntegrationsJson;
  streams?: MatchStreamsJson;
  /** The id −1 marks a match of the top group. */
  group?: { id: number } | null;
  /** Only on socket messages: "matches_" and the id of one of the match's groups. */
  channel?: string;
}

export interface PrimaryColumnJson {
  primary_column_id: number;
  /** The discipline. */
  sports_group_id: number;
  name: string;
  /** The captions of the odds columns by their number. */
  columns?: Record<string, string> | null;
  has_line: boolean;
  position?: number | null;
}

/** A value of each side. */
export interface ScorePairJson {
  home: number | string;
  away: number | string;
}

export interface PeriodScoresJson {
  period1_score?: ScorePairJson;
  period2_score?: ScorePairJson;
  period3_score?: ScorePairJson;
  period4_score?: ScorePairJson;
  period5_score?: ScorePairJson;
}

export interface StatisticsDetailsJson {
  corner_score?: ScorePairJson;
  redcard_score?: ScorePairJson;
  yellowcard_score?: ScorePairJson;
  set_count?: number;
}

export interface MatchStatisticsJson {
  match_statistics_id: number;
  match_id: string;
  total_score?: ScorePairJson | null;
  period_score?: ScorePairJson | null;
  /** The points of the current game or part. */
  current_part_score?: ScorePairJson | null;
  period_scores?: PeriodScoresJson;
  details?: StatisticsDetailsJson;
  set_count?: number | null;
  current_minute?: number | null;
  additional_minutes?: number | null;
  remaining_time?: string | null;
  match_length?: number | null;
  current_period?: number | null;
  /** "period" and "finished" change how the period number is read. */
  event_type?: string | null;
  /** 1 while the home side serves, 2 while the away side does. */
  current_side?: number | null;
  sport_kind?: number | null;
  info?: string | null;
  extra_time_score?: ScorePairJson | null;
  penalty_score?: ScorePairJson | null;
  dangerous_attack_score?: ScorePairJson | null;
  free_kick_score?: ScorePairJson | null;
  shot_off_target_score?: ScorePairJson | null;
  shot_on_target_score?: ScorePairJson | null;
  set1_corner_score?: ScorePairJson | null;
  set1_red_card_score?: ScorePairJson | null;
  set1_yellow_card_score?: ScorePairJson | null;
  set2_corner_score?: ScorePairJson | null;
  set2_red_card_score?: ScorePairJson | null;
  set2_yellow_card_score?: ScorePairJson | null;
}

/** Two lists that a match list needs at once. */
export interface MatchesPackageJson {
  matches: MatchJson[];
  primary_column_markets: MarketJson[];
}

export interface TvStreamJson {
  provider: string;
  /** The address of the stream by its delivery type; the player of the provider "bg" reads the whole map. */
  urls: Record<string, { url: string }>;
}

export interface RecommendationJson {
  /** The id of a league, or of a match. */
  subject_id: number | string;
  category: string;
  subcategory: string;
  recommendation_type: string;
  position: number;
}
