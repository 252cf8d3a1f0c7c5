/*
 * Flattens the nested statistics JSON of a match and derives from it the scores and tables to
 * show. The score getters put a dash or an empty text in place of a missing value. The table
 * getters for scores choose a list of fields and pass it to tableOf, which turns the pairs into a
 * home row and an away row. Two fields change after construction: setDisciplineLabel sets the
 * label, and reading periodOrderNumeral then refreshes extraInfo, so the remark has to be read
 * last.
 */
import { Helper } from '../helpers/helper';
import { MatchStatisticsJson, ScorePairJson } from './offer-json';
import { recordsFromJson, requireKeys } from './records-from-json';
import { PeriodRemark, ScoreValue, Stats } from './stats';

export type ScorePair = Readonly<ScorePairJson>;

/**
 * The template type ties field names to set numbers, so the names that setScoreFields builds can
 * still index the class.
 */
type SetScoreField = `set${number}Score`;
type TableField = SetScoreField | 'yellowCardScore' | 'redcardScore' | 'cornerScore' | 'gameScore';

/** One row for each side, home first. */
export type StatsTableMatrix = ScoreValue[][];

/**
 * One object shared by the tables, hence read-only.
 */
const MISSING_SCORE: ScorePair = { home: '-', away: '-' };
const SHOTS_IN_ROW = 10;

/** The live statistics of a match. */
export class MatchStatsApi2 {
  readonly id: number;
  readonly matchId: string;
  readonly additionalMinutes: number | null | undefined;
  readonly cornerScore: ScorePair | null | undefined;
  readonly currentMinute: number | null | undefined;
  readonly dangerousAttackScore: ScorePair | null | undefined;
  readonly freeKickScore: ScorePair | null | undefined;
  readonly info: string | null | undefined;
  readonly matchLength: number | null | undefined;
  readonly penaltyScore: ScorePair | null | undefined;
  /** As the feed numbers it; `periodOrderNumeral` is the number to show. */
  readonly period: number | null | undefined;
  readonly redcardScore: ScorePair | null | undefined;
  readonly score: ScorePair | null | undefined;
  /** 1 while the home side serves, 2 while the away side does. */
  readonly server: number | null | undefined;
  readonly set1CornerScore: ScorePair | null | undefined;
  readonly set1RedCardScore: ScorePair | null | undefined;
  readonly set1Score: ScorePair | null | undefined;
  readonly set1YellowCardScore: ScorePair | null | undefined;
  readonly set2CornerScore: ScorePair | null | undefined;
  readonly set2RedCardScore: ScorePair | null | undefined;
  readonly set2Score: ScorePair | null | undefined;
  readonly set2YellowCardScore: ScorePair | null | undefined;
  readonly set3Score: ScorePair | null | undefined;
  readonly set4Score: ScorePair | null | undefined;
  readonly set5Score: ScorePair | null | undefined;
  readonly shotOffTargetScore: ScorePair | null | undefined;
  readonly shotOnTargetScore: ScorePair | null | undefined;
  readonly sportKind: number | null | undefined;
  readonly yellowCardScore: ScorePair | null | undefined;
  readonly eventType: string | null | undefined;
  readonly remainingTime: string | null | undefined;
  readonly extraTimeScore: ScorePair | null | undefined;
  /** The points of the current game or part. */
  readonly gameScore: ScorePair | null | undefined;
  readonly setCount: number | null | undefined;
  readonly periodScore: ScorePair | null | undefined;
  /** Sets beyond the fifth have no score. */
  readonly [setScore: SetScoreField]: ScorePair | null | undefined;

  /** A remark about the period, as of the last read of `periodOrderNumeral`. */
  extraInfo: PeriodRemark = '';
  /** Without it the periods of the sport are not known. */
  disciplineLabel: string | undefined;

  /**
   * Private, so that instances are made through fromJson, which checks the match id first.
   */
  private constructor(json: MatchStatisticsJson) {
    // Both containers may be missing; the empty objects let the reads below give undefined instead
    // of throwing.
    const periodScores = json.period_scores ?? {};
    const details = json.details ?? {};
    this.id = json.match_statistics_id;
    this.matchId = json.match_id;
    this.additionalMinutes = json.additional_minutes;
    this.cornerScore = details.corner_score;
    this.currentMinute = json.current_minute;
    this.dangerousAttackScore = json.dangerous_attack_score;
    this.freeKickScore = json.free_kick_score;
    this.info = json.info;
    this.matchLength = json.match_length;
    this.penaltyScore = json.penalty_score;
    this.period = json.current_period;
    this.redcardScore = details.redcard_score;
    this.score = json.total_score;
    this.server = json.current_side;
    this.set1CornerScore = json.set1_corner_score;
    this.set1RedCardScore = json.set1_red_card_score;
    this.set1Score = periodScores.period1_score;
    this.set1YellowCardScore = json.set1_yellow_card_score;
    this.set2CornerScore = json.set2_corner_score;
    this.set2RedCardScore = json.set2_red_card_score;
    this.set2Score = periodScores.period2_score;
    this.set2YellowCardScore = json.set2_yellow_card_score;
    this.set3Score = periodScores.period3_score;
    this.set4Score = periodScores.period4_score;
    this.set5Score = periodScores.period5_score;
    this.shotOffTargetScore = json.shot_off_target_score;
    this.shotOnTargetScore = json.shot_on_target_score;
    this.sportKind = json.sport_kind;
    this.yellowCardScore = details.yellowcard_score;
    this.eventType = json.event_type;
    this.remainingTime = json.remaining_time;
    this.extraTimeScore = json.extra_time_score;
    this.gameScore = json.current_part_score;
    // The top-level count wins, even when it is 0; the details are asked when it is null or
    // missing.
    this.setCount = json.set_count ?? details.set_count;
    this.periodScore = json.period_score;
  }

  static fromJson(json: MatchStatisticsJson): MatchStatsApi2 {
    requireKeys(json, 'match_id');
    return new MatchStatsApi2(json);
  }

  static fromJsonArray(list: readonly MatchStatisticsJson[] | null | undefined): MatchStatsApi2[] {
    return recordsFromJson(list, MatchStatsApi2.fromJson);
  }

  setDisciplineLabel(label: string): void {
    this.disciplineLabel = label;
  }

  get scoreHome(): ScoreValue {
    // A score of 0 is kept, since only null and undefined fall back to the dash.
    return this.score?.home ?? '-';
  }

  get scoreAway(): ScoreValue {
    return this.score?.away ?? '-';
  }

  get periodScoreHome(): ScoreValue {
    return this.periodScore?.home ?? '';
  }

  get periodScoreAway(): ScoreValue {
    return this.periodScore?.away ?? '';
  }

  get pointsHome(): ScoreValue {
    return this.gameScore?.home ?? '';
  }

  get pointsAway(): ScoreValue {
    return this.gameScore?.away ?? '';
  }

  /** The number of the period to show. Each read refreshes `extraInfo`. */
  get periodOrderNumeral(): number | null {
    // extraInfo keeps its earlier value on this path.
    if (!this.disciplineLabel) {
      return null;
    }
    const { extraInfo, periodOrderNumeral } = Stats.createPeriodDependData(
      this.disciplineLabel,
      this.eventType,
      this.period,
      this.score,
    );
    // A side effect of a getter: read extraInfo after this number, or it belongs to an older read.
    // For football with event type "period" and period 8 the number is 0 and the remark
    // "penalties".
    this.extraInfo = extraInfo;
    return periodOrderNumeral;
  }

  /** What a hit counts in the shots table: a label such as "2-…" names another value than 3. */
  get shotPointValue(): number {
    // "2-shots" splits to "2" and gives 2; "basketball-shots" gives NaN, which is not 2, so 3.
    return !this.disciplineLabel || Number(this.disciplineLabel.split('-')[0]) === 2 ? 2 : 3;
  }

  getField(field: TableField): ScorePair {
    // A pair of 0 and 0 is an object and so is kept; null and undefined become dashes.
    return this[field] || MISSING_SCORE;
  }

  getAvailableScoresFields(): SetScoreField[] {
    // Five is the limit because the constructor fills no later set. With scores for sets 1 and 3
    // the result is set1Score and set3Score.
    return setScoreFields(5).filter((field) => !!this[field]);
  }

  get footballStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(['yellowCardScore', 'redcardScore', 'cornerScore']);
  }

  get tennisStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(['gameScore', ...setScoreFields(3)]);
  }

  get volleyballStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(setScoreFields(5));
  }

  get beachVolleyballStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(setScoreFields(3));
  }

  get basketballStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(setScoreFields(4));
  }

  get setCountStatsTableMatrix(): StatsTableMatrix {
    // A count of 0 or none gives no rows at all. With a count of 7, the columns for sets 6 and 7
    // hold dashes.
    return this.setCount ? this.tableOf(setScoreFields(this.setCount)) : [];
  }

  get setCountStatsTableHead(): string[] {
    return tableHead(this.setCount ?? 0);
  }

  get availableStatsTableMatrix(): StatsTableMatrix {
    return this.tableOf(this.getAvailableScoresFields());
  }

  get availableStatsTableHead(): string[] {
    // Uses the same fields as the matrix, so head and rows have equal length, but counts columns:
    // sets 1 and 3 get "1" and "2".
    return tableHead(this.getAvailableScoresFields().length);
  }

  /** One flag for each shot, true for a hit. */
  get basketballShotsTableMatrix(): boolean[] {
    // The hits are read from the away score; a missing score or a text such as "A" gives 0.
    const hits = Number(this.score?.away) || 0;
    // 3 hits give three true flags and seven false ones; 12 hits give twelve true ones.
    return Array.from({ length: Math.max(SHOTS_IN_ROW, hits) }, (_, shot) => shot < hits);
  }

  private tableOf(fields: readonly TableField[]): StatsTableMatrix {
    // Sets 1 and 3 with 6:4 and 0:1 give the rows [6, 0] and [4, 1].
    const scores = fields.map((field) => this.getField(field));
    return [scores.map(({ home }) => home), scores.map(({ away }) => away)];
  }
}

function setScoreFields(count: number): SetScoreField[] {
  // Sets are numbered from 1, so a count of 3 gives set1Score to set3Score.
  return Helper.createfilledArray(count, 1).map((set): SetScoreField => `set${set}Score`);
}

function tableHead(count: number): string[] {
  return Helper.createfilledArray(count, 1).map(String);
}
