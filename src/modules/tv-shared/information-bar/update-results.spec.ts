/*
 * Checks how the row of results follows its list, and which place is given to a newcomer. Each
 * case in the first table starts from the row that `updateResults` builds out of the same four
 * matches, then applies a second list to it.
 */
import { Match } from '@modules/shared/models/match';
import { Stats } from '@modules/shared/models/stats';
import { findLeftResult, updateResults } from './update-results';

const match = (id: number, home: number, away = 'Fora') =>
  new Match({ id, participants: { home: 'Casa', away }, stats: new Stats({ score: { home, away: 0 } }) });
const summary = (matches: readonly Match[]) => matches.map(({ id, stats }) => `${id} ${stats?.score?.home}`);

describe('the results below a shop’s screen', () => {
  // Match 2 has no away side, so the first row is 1, 3, 4, or 1, 3 with a limit of 2.
  const matches = [match(1, 0), match(2, 0, ''), match(3, 0), match(4, 0)];
  const update = (next: readonly Match[], limit: number, place?: number) => {
    const first = updateResults({ matches: [], shown: [] }, matches, limit, () => undefined);
    return summary(updateResults({ matches, shown: first }, next, limit, () => place));
  };
  const scored = matches.map(({ id, participants: { away } }) => match(Number(id), 1, away));

  it.each([
    ['are the same with other scores; a single side joins them', scored, 9, undefined, ['1 1', '3 1', '4 1', '2 1']],
    ['give the place that has left the screen to a new one', scored, 2, 0, ['4 1', '3 1']],
    ['stay when no place is free', scored, 2, undefined, ['1 1', '3 1']],
    ['stay when the bar has no such place', scored, 2, 4, ['1 1', '3 1']],
    ['are those of a new list', [match(5, 2), match(6, 0, '')], 9, undefined, ['5 2']],
    ['outlast a list without matches', [], 9, undefined, ['1 0', '3 0', '4 0']],
  ])('%s', (_, next, limit, place, expected) => {
    expect(update(next, limit, place)).toEqual(expected);
  });

  it.each([
    [0, 100, 0],
    [50, 100, 4],
    [101, 100, 0],
    [320, 100, 2],
    [320, 0, undefined],
  ])('moved by %i px, %i px each: place %s has left last', (moved, width, expected) => {
    expect(findLeftResult(moved, width)).toBe(expected);
  });
});
