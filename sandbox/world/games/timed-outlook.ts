/*
 * Turns the standing of a timed match into chances for its possible results. timedOutlook scales
 * each side's whole-match strength by the share of regular time left, then takes one of two
 * routes. Games that score often get only a margin and a total around an expected number, while
 * games with few goals get chances for single scores and for what follows from them. Nothing is
 * kept between calls, and the state passed in is not changed.
 */
import { Chances, Pair, goalChances, numberChances, winnerChances } from './chances';
import { Outlook } from './game';
import { TimedRules, cornersOfOneSide, hasFewGoals } from './timed-rules';

/** How a match with a clock stands. */
export interface TimedState {
  readonly rules: TimedRules;
  /** What each side would score in a whole match. */
  readonly strength: Pair;
  readonly period: number;
  readonly isPaused: boolean;
  readonly isOver: boolean;
  /** Of the period. */
  readonly secondsLeft: number;
  readonly score: Pair;
  readonly periodScores: readonly Pair[];
  readonly corners: Pair;
}

export function timedOutlook(state: TimedState): Outlook {
  const left = shareLeft(state);
  const coming: Pair = { home: state.strength.home * left, away: state.strength.away * left };
  if (!hasFewGoals(state.rules)) {
    return { margin: marginChances(state, coming, left), total: totalChances(state, coming, left) };
  }
  const score = goalChances(regularScore(state), coming.home, coming.away);
  return {
    score,
    firstPeriod: firstPeriodChances(state),
    nextGoal: nextGoalChances(coming),
    ...(state.rules.overtimeMinutes && { winner: winnerWithOvertime(state, score) }),
    ...(state.rules.hasReferee && {
      corners: goalChances(state.corners, cornersOfOneSide * left, cornersOfOneSide * left),
    }),
  };
}

/** Of the regular time. */
function shareLeft({ rules, period, isOver, secondsLeft }: TimedState): number {
  // In overtime the period exceeds rules.periods, so nothing more is expected for regular time.
  if (isOver || period > rules.periods) {
    return 0;
  }
  const length = rules.minutes * 60;
  // With two periods of 45 minutes and 900 seconds left in the first, this is (2700 + 900) / 5400,
  // or two thirds.
  return ((rules.periods - period) * length + secondsLeft) / (rules.periods * length);
}

function regularScore({ periodScores, rules }: TimedState): Pair {
  const sum: Pair = { home: 0, away: 0 };
  // The slice leaves overtime periods out.
  for (const { home, away } of periodScores.slice(0, rules.periods)) {
    sum.home += home;
    sum.away += away;
  }
  return sum;
}

function winnerWithOvertime({ isOver, score, strength }: TimedState, chances: Chances): Chances {
  if (isOver) {
    return winnerChances(score.home > score.away ? 1 : 0);
  }
  let home = 0;
  let level = 0;
  for (const outcome of chances) {
    home += outcome.home > outcome.away ? outcome.chance : 0;
    level += outcome.home === outcome.away ? outcome.chance : 0;
  }
  // A level result is split by strength: 0.5 for home, 0.2 level and strengths 1.5 and 0.5 give
  // 0.5 + 0.2 * 1.5 / 2 = 0.65.
  return winnerChances(home + (level * strength.home) / (strength.home + strength.away));
}

function firstPeriodChances({ rules, period, periodScores, isPaused, secondsLeft, strength }: TimedState): Chances {
  const score = periodScores[0] as Pair;
  if (period > 1 || isPaused) {
    return [{ ...score, chance: 1 }];
  }
  // Strength covers the whole match, so the divisor does too: 1350 seconds left of two 45-minute
  // periods is a share of 0.25.
  const share = secondsLeft / (rules.minutes * 60 * rules.periods);
  return goalChances(score, strength.home * share, strength.away * share);
}

function nextGoalChances({ home, away }: Pair): Chances {
  const any = 1 - Math.exp(-home - away);
  // With 0.9 and 0.6 goals to come, a goal falls with chance 0.777, and home's part of it is
  // 0.466. The 1 avoids dividing zero by zero when no goals are expected.
  const homeFirst = (any * home) / (home + away || 1);
  return [
    { home: 1, away: 0, chance: homeFirst },
    { home: 0, away: 0, chance: 1 - any },
    { home: 0, away: 1, chance: any - homeFirst },
  ];
}

function totalChances(state: TimedState, coming: Pair, left: number): Chances {
  const { home, away } = state.isOver ? state.score : regularScore(state);
  return numberChances(home + away + coming.home + coming.away, 1.2 * deviation(state, left));
}

function marginChances(state: TimedState, coming: Pair, left: number): Chances {
  const { home, away } = state.isOver ? state.score : regularScore(state);
  const margin = numberChances(home - away + coming.home - coming.away, deviation(state, left));
  if (!state.rules.overtimeMinutes || state.isOver) {
    return margin;
  }
  // Overtime goes on until one side is ahead.
  const decided = margin.filter((outcome) => outcome.home !== 0);
  const sum = decided.reduce((all, { chance }) => all + chance, 0);
  // Without the level outcome the rest must be scaled back to a sum of 1. If only a level margin
  // was possible, nothing remains to scale, so both sides get an even chance.
  return sum > 0
    ? decided.map((outcome) => ({ ...outcome, chance: outcome.chance / sum }))
    : [
        { home: 3, away: 0, chance: 0.5 },
        { home: -3, away: 0, chance: 0.5 },
      ];
}

/**
 * The spread shrinks with the root of the time left: a deviation of 12 becomes 6 with a quarter to
 * play.
 */
function deviation({ rules }: TimedState, left: number): number {
  return Math.sqrt(left) * (rules.attacks?.deviation ?? 0);
}
