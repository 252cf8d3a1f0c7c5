/*
 * Checks how the limit is shared among leagues, and then which matches are chosen and in what
 * order. The helper lists each league's latest match first, so a correct order proves that the
 * selection sorts by time.
 */
import { match } from '@testing/offer-records';
import { selectTopFivePromotedMatches } from './select-top-five-promoted-matches';

/** So many matches of the league, the last one first. */
const league = (id: number, size: number, discipline = 1) =>
  Array.from({ length: size }, (_, index) =>
    match(`${id}-${size - index}`, {
      sports_groups_ids: [discipline, 20, id],
      date: new Date(2026, 4, size - index).toISOString(),
    }),
  );

describe('selectTopFivePromotedMatches', () => {
  it.each([
    [
      [8, 2, 1],
      [7, 2, 1],
    ],
    [
      [9, 9],
      [5, 5],
    ],
    [
      [12, 12, 12],
      [4, 4, 4],
    ],
    [
      [3, 3],
      [3, 3],
    ],
    [[15], [10]],
  ])('takes, of leagues with %j matches, %j', (sizes, taken) => {
    const leagues = sizes.map((size, index) => league(index + 1, size));
    const matches = selectTopFivePromotedMatches(
      10,
      sizes.map((_, index) => index + 1),
      leagues.flat(),
    );
    // With 8, 2 and 1 matches, seven rounds give 7 + 2 + 1 = 10 and stop there. With three leagues
    // of 12, three rounds give only 9, so a fourth makes it 12.
    expect(taken.map((_, index) => matches.filter((each) => each.league.id === index + 1).length)).toEqual(taken);
  });

  it('keeps the order of the leagues and of time, and leaves out what has no markets or is not promoted', () => {
    const empty = match('empty', { sports_groups_ids: [1, 20, 1], state: { markets_count: 0 } });
    // League 3 isn't among the promoted ids, and league 4 belongs to another discipline, which
    // comes first because its id leads the list.
    const matches = [empty, ...league(1, 2), ...league(2, 1), ...league(3, 4), ...league(4, 1, 5)];
    const chosen = selectTopFivePromotedMatches(10, [4, 2, 1], matches);
    expect(chosen.map(({ id }) => id)).toEqual(['4-1', '2-1', '1-1', '1-2']);
    expect(selectTopFivePromotedMatches(10, [], matches)).toEqual([]);
  });
});
