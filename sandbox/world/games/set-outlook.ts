import { Chances, Outcome, Pair, numberChances, raceChance, winnerChances } from './chances';
import { Outlook } from './game';

export interface SetRules {
  readonly type: 'sets';
  /** Who first wins so many sets has won. */
  readonly setsToWin: number;
  /** Points, or games in tennis, that win a set when they are two ahead. */
  readonly target: number;
  readonly lastTarget?: number;
  readonly secondsPerPoint: number;
  readonly pauseSeconds: number;
  /** How much an advantage changes the chance to win a point. */
  readonly weight: number;
  /** Tennis: points make games, games make sets. */
  readonly hasGames?: boolean;
  readonly sportKind?: number;
}

export function targetOf(rules: SetRules, sets: Pair): number {
  const isLast = sets.home === rules.setsToWin - 1 && sets.away === rules.setsToWin - 1;
  return isLast ? (rules.lastTarget ?? rules.target) : rules.target;
}

/** How a match in sets stands. */
export interface SetState {
  readonly rules: SetRules;
  readonly isOver: boolean;
  readonly sets: Pair;
  /** Of the set that runs, or begins next. */
  readonly setScore: Pair;
  /** Points or games of the whole match so far. */
  readonly played: number;
  /** The home side's chance to win a point, or a game. */
  readonly chance: number;
}

export function setOutlook({ rules, isOver, sets, setScore, played, chance }: SetState): Outlook {
  if (isOver) {
    return {
      score: [{ ...sets, chance: 1 }],
      winner: winnerChances(sets.home > sets.away ? 1 : 0),
      total: numberChances(played, 0),
    };
  }
  const thisSet = raceChance(setScore, targetOf(rules, sets), chance);
  const laterSet = raceChance({ home: 0, away: 0 }, rules.target, chance);
  const score = finalSets(rules.setsToWin, sets, thisSet, laterSet);
  const homeWins = score.reduce((sum, { home, away, chance: share }) => sum + (home > away ? share : 0), 0);
  const usualSet = 1.65 * rules.target;
  const setsLeft =
    score.reduce((sum, { home, away, chance: share }) => sum + (home + away) * share, 0) - sets.home - sets.away;
  const unitsLeft = Math.max(usualSet * setsLeft - setScore.home - setScore.away, 2);
  return {
    score,
    winner: winnerChances(homeWins),
    total: numberChances(played + unitsLeft, 1.1 * Math.sqrt(unitsLeft)),
    currentPeriod: winnerChances(thisSet),
  };
}

function finalSets(setsToWin: number, sets: Pair, thisSet: number, laterSet: number): Chances {
  const ends = new Map<string, Outcome>();
  const follow = (home: number, away: number, chance: number, next: number): void => {
    if (home >= setsToWin || away >= setsToWin) {
      const key = `${home}:${away}`;
      ends.set(key, { home, away, chance: chance + (ends.get(key)?.chance ?? 0) });
      return;
    }
    follow(home + 1, away, chance * next, laterSet);
    follow(home, away + 1, chance * (1 - next), laterSet);
  };
  follow(sets.home, sets.away, 1, thisSet);
  return [...ends.values()];
}
