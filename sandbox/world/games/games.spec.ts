/*
 * Plays whole matches from a fixed range of seeds and checks how they end against the rules of
 * each sport. The helper steps a game second by second until it is over, and hands the final
 * record, the scores and the time taken to a table of predicates. A second test stops at many
 * moments of a match instead and adds up the chances of each subject in the outlook.
 */
import { leagues } from '../catalogue/leagues';
import { sportOf } from '../catalogue/sports';
import { Random } from '../random';
import { createGame } from './create-game';
import { GameStatistics } from './game';

interface Score {
  home: number;
  away: number;
}

/** Plays one match of a sport to its end, second by second. */
function play(
  sportId: number,
  seed: number,
): { final: GameStatistics; score: Score; periods: Score[]; seconds: number } {
  // One source draws the advantage first and then drives the match, so the order of these calls is
  // part of what a seed stands for.
  const random = new Random(seed);
  const game = createGame(sportOf(sportId).rules, random.between(-1, 1));
  let seconds = 0;
  for (; !game.isOver; seconds++) {
    game.play(1, random);
  }
  const final = game.statistics();
  return {
    final,
    score: final.total_score as Score,
    periods: Object.values(final.period_scores ?? {}) as Score[],
    seconds,
  };
}

/**
 * For a target of 25, 25 to 23 and 27 to 25 pass, while 25 to 24 and 28 to 25 do not: beyond the
 * target a set must stop as soon as one side is two ahead.
 */
const isWonSet = ({ home, away }: Score, target: number): boolean => {
  const [most, least] = [Math.max(home, away), Math.min(home, away)];
  return most === target ? least <= target - 2 : most > target && most - least === 2;
};

describe('matches end by the rules of their sport', () => {
  const seeds = Array.from({ length: 25 }, (_, seed) => seed);

  it.each([
    ['football', 1, ({ periods }: ReturnType<typeof play>) => periods.length === 2],
    ['ice hockey, never level', 2, ({ score }) => score.home !== score.away],
    ['basketball, never level', 3, ({ score, periods }) => score.home !== score.away && periods.length >= 4],
    [
      'tennis',
      4,
      ({ score, periods }) =>
        Math.max(score.home, score.away) === 2 &&
        periods.length === score.home + score.away &&
        periods.every((set) => isWonSet(set, 6) || Math.max(set.home, set.away) === 7),
    ],
    [
      'volleyball',
      5,
      ({ score, periods }) =>
        Math.max(score.home, score.away) === 3 && periods.every((set, index) => isWonSet(set, index === 4 ? 15 : 25)),
    ],
    ['baseball, never level', 8, ({ score, final }) => score.home !== score.away && (final.current_period ?? 0) >= 9],
  ] as [string, number, (result: ReturnType<typeof play>) => boolean][])('%s', (_, sportId, isRight) => {
    for (const seed of seeds) {
      const result = play(sportId, seed);
      expect(result).toSatisfy(isRight);
      expect(result.final.event_type).toBe('finished');
      expect(result.seconds / 60 / sportOf(sportId).minutes).toBeGreaterThan(0.4);
      expect(result.seconds / 60 / sportOf(sportId).minutes).toBeLessThan(2.5);
    }
  });

  it('every sport has odds that add up at any moment', () => {
    for (const sportId of new Set(leagues.map((league) => league.sportId))) {
      const random = new Random(sportId);
      const game = createGame(sportOf(sportId).rules, 0.3);
      while (!game.isOver) {
        for (const chances of Object.values(game.outlook())) {
          // With one digit, `toBeCloseTo` accepts a sum less than 0.05 away from 1.
          expect(chances.reduce((sum, { chance }) => sum + chance, 0)).toBeCloseTo(1, 1);
        }
        // As 97 seconds are no whole number of minutes, the checks fall on shifting places within
        // a minute.
        game.play(97, random);
      }
    }
  });
});
