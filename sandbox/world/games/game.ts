import { MatchStatisticsJson, PeriodScoresJson } from '@modules/shared/models/offer-json';
import { Random } from '../random';
import { Chances, Pair } from './chances';

/**
 * What a bet can be about. Where sides score often, `margin` (home minus away) and `total` stand apart, because
 * their scores would make too long a list.
 */
export type Subject =
  'score' | 'winner' | 'firstPeriod' | 'currentPeriod' | 'nextGoal' | 'margin' | 'total' | 'corners' | 'champion';

/** What may still happen, for every subject that this game has at this moment. */
export type Outlook = Partial<Record<Subject, Chances>>;

/** "score" counts only where a score stops the betting for a moment. */
export type Progress = 'nothing' | 'statistics' | 'score';

export type GameStatistics = Omit<MatchStatisticsJson, 'match_statistics_id' | 'match_id'>;

export interface GameMoment {
  readonly score?: Readonly<Pair>;
  /** From 1. */
  readonly period?: number;
  /** Only of games with a clock. */
  readonly minute?: number;
  /** The match ends with the score that it has. */
  readonly isOver?: boolean;
}

/** One match as it is played: its clock, its score, and the form of the two sides. */
export interface Game {
  readonly isOver: boolean;
  play(seconds: number, random: Random): Progress;
  /** The form of the sides changes a little, and the odds with it. */
  waver?(random: Random): void;
  outlook(): Outlook;
  statistics(): GameStatistics;
  /** Lets a control put the match into another moment. */
  set?(moment: GameMoment): void;
}

/** How much stronger the home side is, from −1 to 1; the ground it plays on counted. */
export type Advantage = number;

/** The record has room for five periods. */
export function periodScoresJson(scores: readonly Pair[]): PeriodScoresJson {
  return Object.fromEntries(scores.slice(0, 5).map((score, index) => [`period${index + 1}_score`, { ...score }]));
}
