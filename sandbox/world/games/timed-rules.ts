import { Pair } from './chances';

export interface TimedRules {
  readonly type: 'timed';
  readonly periods: number;
  /** Of one period, as the clock shows them. */
  readonly minutes: number;
  /** So many times faster than real time does the clock run; 1 when missing. */
  readonly pace?: number;
  readonly pauseSeconds: number;
  /** The clock shows what is left of the period, not the minute of the match. */
  readonly countsDown?: boolean;
  /** What a score can be worth, each as often as it stands here. */
  readonly points: readonly number[];
  /** Where sides score often: how often each one tries, and how far the final margin usually is from the expected. */
  readonly attacks?: { readonly count: number; readonly deviation: number };
  /** What the two sides score in a match. */
  readonly mean: Pair;
  /** How much an advantage changes what the sides score. */
  readonly weight: number;
  /** A level match goes on for so many minutes; without it, it ends level. */
  readonly overtimeMinutes?: number;
  /** Corners and cards are counted, and minutes are added to a half. */
  readonly hasReferee?: boolean;
  readonly sportKind?: number;
}

/** Goals so seldom that every single score has a chance of its own, and stops the betting for a moment. */
export function hasFewGoals({ attacks }: TimedRules): boolean {
  return attacks === undefined;
}

/** In a match. */
export const cornersOfOneSide = 5;
