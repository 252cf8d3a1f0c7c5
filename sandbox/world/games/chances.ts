/** One way in which something may end, and how likely it is. */
export interface Outcome {
  readonly home: number;
  readonly away: number;
  readonly chance: number;
}

/** All ways in which something may end; their chances add up to 1. */
export type Chances = readonly Outcome[];

export interface Pair {
  home: number;
  away: number;
}

/** Goals still to come, when both sides score seldom and on their own. */
export function goalChances(score: Pair, homeMean: number, awayMean: number): Chances {
  const awayGoals = goalsOfOneSide(awayMean);
  const chances: Outcome[] = [];
  goalsOfOneSide(homeMean).forEach((homeChance, home) => {
    for (let away = 0; away < awayGoals.length; away++) {
      const chance = homeChance * (awayGoals[away] as number);
      chances.push({ home: score.home + home, away: score.away + away, chance });
    }
  });
  return chances;
}

/** Three goals are always possible. The last number stands for all above it. */
function goalsOfOneSide(mean: number): number[] {
  const chances: number[] = [];
  let rest = 1;
  for (let goals = 0, chance = Math.exp(-mean); goals < 4 || (rest > 0.001 && goals < 20); chance *= mean / ++goals) {
    chances.push(chance);
    rest -= chance;
  }
  chances[chances.length - 1] = (chances.at(-1) ?? 0) + rest;
  return chances;
}

/** Whole numbers around a mean, as the home side's. */
export function numberChances(mean: number, deviation: number): Chances {
  if (deviation < 0.3) {
    return [{ home: Math.round(mean), away: 0, chance: 1 }];
  }
  const outcomes: Outcome[] = [];
  let sum = 0;
  const last = Math.ceil(mean + 4 * deviation);
  for (let home = Math.floor(mean - 4 * deviation); home <= last; home++) {
    const chance = Math.exp(-((home - mean) ** 2) / (2 * deviation ** 2));
    outcomes.push({ home, away: 0, chance });
    sum += chance;
  }
  return outcomes.map((outcome) => ({ ...outcome, chance: outcome.chance / sum }));
}

/** One side wins, by 1 to 0. */
export function winnerChances(home: number): Chances {
  return [
    { home: 1, away: 0, chance: home },
    { home: 0, away: 1, chance: 1 - home },
  ];
}

/** The home side's chance to reach `target` first and two ahead, when it wins each point with chance `point`. */
export function raceChance(score: Pair, target: number, point: number): number {
  const fromLevel = (point * point) / (point * point + (1 - point) * (1 - point));
  if (score.home >= target - 1 && score.away >= target - 1) {
    return tieBreakChance(score.home - score.away, point, fromLevel);
  }
  const width = target + 1;
  const chances = new Float64Array(width * width);
  for (let home = target; home >= score.home; home--) {
    for (let away = target; away >= score.away; away--) {
      const here = home * width + away;
      if (home === target || away === target) {
        chances[here] = home === target ? 1 : 0;
      } else if (home === target - 1 && away === target - 1) {
        chances[here] = fromLevel;
      } else {
        chances[here] = point * (chances[here + width] as number) + (1 - point) * (chances[here + 1] as number);
      }
    }
  }
  return chances[score.home * width + score.away] as number;
}

function tieBreakChance(lead: number, point: number, fromLevel: number): number {
  switch (lead) {
    case 0:
      return fromLevel;
    case 1:
      return point + (1 - point) * fromLevel;
    case -1:
      return point * fromLevel;
    default:
      return lead > 0 ? 1 : 0;
  }
}

/** How likely a test comes true; its third argument is the line that a bet is about. */
export function chanceOf(
  chances: Chances,
  test: (home: number, away: number, line: number) => boolean,
  line: number,
): number {
  let sum = 0;
  for (const { home, away, chance } of chances) {
    if (test(home, away, line)) {
      sum += chance;
    }
  }
  return sum;
}
