import { BaseModel } from './base-model';
import { StatsConfig } from './stats-config';

export type ScoreValue = number | string;

export interface Score {
  readonly home: ScoreValue;
  readonly away: ScoreValue;
}

/** Home first. */
export type ScoreList = readonly [home: ScoreValue, away: ScoreValue];

/** Keys; each label has its own texts for them. */
export type PeriodRemark = '' | 'finished' | 'penalties' | 'extraTime' | 'endOfPeriod';

export interface PeriodDependData {
  readonly extraInfo: PeriodRemark;
  readonly periodOrderNumeral: number | null;
  readonly extraTime: boolean;
}

/** The live statistics of a first-generation match. */
export class Stats extends BaseModel<Partial<Stats>> {
  declare info?: string | null;
  /** Of the match. */
  declare score?: Score;
  /** Within the current period. */
  declare periodScore?: Score | null;
  /** The points of the current game. */
  declare gameScore?: Score | null;
  declare yellowcardScore?: Score | null;
  declare redcardScore?: Score | null;
  declare cornerScore?: Score | null;
  declare extraTimeScore?: Score | null;
  declare period?: number | null;
  declare eventType?: string | null;
  declare currentMinute?: number | null;
  declare remainingTime?: string | null;
  /** 1 while the home side serves, 2 while the away side does. */
  declare server?: number | null;
  /** The side that is to be marked, numbered in the same way. */
  declare side?: number | null;
  /** The number by which the feed names the sport. */
  declare sportKind?: number | null;
  declare setCount?: number | null;
  declare extraInfo?: PeriodRemark;
  declare extraTime?: boolean;
  declare periodOrderNumeral?: number | null;
  [setScore: `set${number}Score`]: Score | null | undefined;

  /** What to show for a period that the feed reports by its number, and a remark about it. */
  static createPeriodDependData(
    sportLabel: string,
    eventType: string | null | undefined,
    period: number | null | undefined,
    score: Score | ScoreList | null | undefined,
  ): PeriodDependData {
    if (eventType === 'finished') {
      return { extraInfo: 'finished', periodOrderNumeral: 0, extraTime: false };
    }
    if (period === null || period === undefined) {
      return { extraInfo: '', periodOrderNumeral: null, extraTime: false };
    }
    return eventType === 'period'
      ? Stats.countPeriodsAndBreaks(sportLabel, period, Stats.isDraw(score))
      : Stats.countPeriods(sportLabel, period);
  }

  static isDraw(score: Score | ScoreList | null | undefined): boolean {
    if (!score) {
      return false;
    }
    const [home, away] = 'home' in score ? [score.home, score.away] : score;
    return home === away;
  }

  /** Runs the calculator with the record's own values and keeps its three results. */
  getPeriodDependedData(sportLabel: string): void {
    Object.assign(this, Stats.createPeriodDependData(sportLabel, this.eventType, this.period, this.score));
  }

  /** An even number is a period in play, the odd one after it the break that follows. */
  private static countPeriodsAndBreaks(sportLabel: string, period: number, isDraw: boolean): PeriodDependData {
    // NaN stands for a missing value: no comparison with it holds.
    const {
      maxNormalPeriod = NaN,
      overTimePeriods = NaN,
      periodFinishPeriod = NaN,
      periodOverTimeSecondEndPeriod = NaN,
    } = StatsConfig[sportLabel] ?? {};
    const isBreak = period > 0 && period % 2 === 1;

    if (!(period > 2 * maxNormalPeriod - 1)) {
      return {
        extraInfo: isBreak ? 'endOfPeriod' : '',
        periodOrderNumeral: Math.ceil((period + 1) / 2),
        extraTime: false,
      };
    }
    if (period === periodFinishPeriod) {
      return { extraInfo: 'finished', periodOrderNumeral: null, extraTime: false };
    }
    if (period === periodOverTimeSecondEndPeriod && isDraw) {
      return { extraInfo: isBreak ? 'endOfPeriod' : 'penalties', periodOrderNumeral: 0, extraTime: false };
    }
    return {
      extraInfo: isBreak ? 'endOfPeriod' : 'extraTime',
      periodOrderNumeral: overTimePeriods ? Math.trunc((period - overTimePeriods) / 2) : null,
      extraTime: true,
    };
  }

  /** The number is the period's own. */
  private static countPeriods(sportLabel: string, period: number): PeriodDependData {
    const { maxNormalPeriod = NaN, overTimePeriods = NaN, finishPeriod = NaN } = StatsConfig[sportLabel] ?? {};

    if (!(period > maxNormalPeriod)) {
      return { extraInfo: '', periodOrderNumeral: period, extraTime: false };
    }
    if (period === finishPeriod) {
      return { extraInfo: 'finished', periodOrderNumeral: null, extraTime: false };
    }
    if (period > maxNormalPeriod + overTimePeriods) {
      return { extraInfo: 'penalties', periodOrderNumeral: 0, extraTime: false };
    }
    return {
      extraInfo: 'extraTime',
      periodOrderNumeral: overTimePeriods ? period - overTimePeriods : null,
      extraTime: true,
    };
  }
}
