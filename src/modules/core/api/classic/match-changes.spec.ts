/*
 * Checks the functions that merge the socket's news into a match and tell whether two states
 * differ, and the sorting of a match's markets into groups. Small factories build the records, and
 * neither a clock nor a network is needed. The tests of merging are chained: each result is the
 * state that the next news are applied to, because the marks of risen and fallen odds depend on
 * the state before.
 */
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { Stats } from '@modules/shared/models/stats';
import { isMatchChanged, isSameNews, newMarketsOf, updateMarket, updateMatch } from './match-changes';
import { sortMarketsByGroup } from './sort-markets-by-group';

const selection = (id: number, decimal: number) =>
  new Selection({ id, isSuspended: false, name: '', order: 0, rate: new Rate({ decimal }) });
const market = (id: number, ...selections: Selection[]) => new Market({ id, isVisible: true, selections });

it('marks what has risen and fallen until the next change, and keeps what has not', () => {
  const odds = [selection(1, 2), selection(2, 2), selection(3, 2)];
  const first = new Match({ marketsCount: 5, primaryMarkets: [market(10, ...odds), market(11)] });
  // The news name market 12 first and leave out market 11, so markets have to be matched by id and
  // not by place.
  const news = (marketsCount: number, ...decimals: readonly number[]) =>
    new Match({
      marketsCount,
      primaryMarkets: [market(12), market(10, ...decimals.map((decimal, index) => selection(index + 1, decimal)))],
    });
  const ratesOf = (match: Match) =>
    match.primaryMarkets?.flatMap(({ selections }) => selections.map(({ rate }) => rate));

  // From 2, 2, 2 the first odds rise, the second fall and the third stay. The 9 is for a selection
  // 4 that the market lacks, so it is dropped. Market 11 goes, as the news don't tell of it.
  const second = updateMatch(first, news(6, 2.5, 1.5, 2, 9));
  expect(newMarketsOf(second, news(6)).map(({ id }) => id)).toEqual([12]);
  expect(second).toMatchObject({ marketsCount: 6, countIncreased: true, primaryMarkets: [{ id: 10 }] });
  expect(ratesOf(second)).toEqual([
    { decimal: 2.5, isIncreased: true },
    { decimal: 1.5, isDecreased: true },
    { decimal: 2 },
  ]);
  // 2.5 comes again and loses its mark, 1.5 falls to 1.4 and is marked anew, and selection 3 keeps
  // its 2 although these news lack it.
  const third = updateMatch(second, news(4, 2.5, 1.4));
  expect(ratesOf(third)).toEqual([{ decimal: 2.5 }, { decimal: 1.4, isDecreased: true }, { decimal: 2 }]);
  expect([third.countIncreased, third.countDecreased]).toEqual([undefined, true]);
  // The records that went in are unmarked: a change makes a new object and leaves the old one
  // alone.
  expect(odds.map(({ rate }) => rate)).toEqual([2, 2, 2].map((decimal) => ({ decimal })));
});

it('takes a line that moves with its names, unless they are still to come', () => {
  const lineOf = (line: number, name: string, side: string) =>
    new Market({
      id: 1,
      line,
      name,
      label: name,
      selections: [new Selection({ id: 1, isSuspended: false, name: side, order: 0, rate: new Rate({ decimal: 2 }) })],
    });
  const moved = updateMarket(lineOf(2.5, 'Gols 2.5', 'Acima 2.5'), lineOf(3.5, 'Gols 3.5', 'Acima 3.5'));
  expect(moved).toMatchObject({ line: 3.5, name: 'Gols 3.5', selections: [{ name: 'Acima 3.5' }] });
  expect(updateMarket(moved, lineOf(3.5, '', ''))).toEqual(moved);
});

it('bears a selection that has no odds for a while', () => {
  const matchOf = (...selections: Selection[]) => new Match({ primaryMarkets: [market(10, ...selections)] });
  const first = matchOf(selection(1, 2), selection(2, 2));
  const second = matchOf({ ...selection(1, 2), rate: undefined! }, selection(2, 3));
  const third = matchOf(selection(1, 4), selection(2, 3));
  const oddsOf = (match: Match) => match.primaryMarkets![0]!.selections.map(({ rate }) => rate?.decimal);
  const lacking = updateMatch(first, second);
  expect([lacking, updateMatch(lacking, third)].map(oddsOf)).toEqual([
    [undefined, 3],
    [4, 3],
  ]);
  // A missing rate reads as undefined, which differs from 2 as well as from 4.
  expect([isSameNews(first, second), isSameNews(second, third), isSameNews(second, second)]).toEqual([
    false,
    false,
    true,
  ]);
});

// Rank and stats count only when both matches have them, and the date is not compared. Scores are
// compared by content, so two separate objects with 0:1 are equal.
it.each<[Partial<Match>, Partial<Match>, boolean]>([
  [{ date: 'a' }, { date: 'b' }, false],
  [{ rank: 1 }, { rank: 2 }, true],
  [{ rank: 1 }, {}, false],
  [{ stats: new Stats({ score: { home: 0, away: 1 } }) }, { stats: new Stats({ score: { home: 0, away: 1 } }) }, false],
  [{ stats: new Stats({ score: { home: 0, away: 1 } }) }, { stats: new Stats({ score: { home: 1, away: 1 } }) }, true],
  [{ stats: new Stats({ score: { home: 0, away: 1 } }) }, {}, false],
  [{ stats: new Stats({ periodOrderNumeral: 1 }) }, { stats: new Stats({ periodOrderNumeral: 2 }) }, true],
  [{ isPre: true }, { isPre: false }, true],
  [{ marketsCount: 1 }, { marketsCount: 2 }, true],
])('%j and %j look different in a list: %s', (a, b, isChanged) => {
  expect(isMatchChanged(new Match(a), new Match(b))).toBe(isChanged);
});

describe('the markets of a match', () => {
  const match = new Match({ id: 7, isVisible: true });
  const of = (id: number, groupId: number, order: number, fields: Partial<Market> = {}) =>
    new Market({ id, matchId: 7, isVisible: true, order, marketGroup: { id: groupId, name: '' }, ...fields });
  const sort = (markets: Market[], shown = match) =>
    sortMarketsByGroup(markets, shown)?.map(({ group, markets: { length }, order }) => [group.id, length, order]);

  it('stand in groups by the first market of each', () => {
    // Each of these fails one condition: to be visible, to belong to match 7, to have a group.
    // With order 0 they would stand in front if they were let through.
    const hidden = [
      of(5, 4, 0, { isVisible: false }),
      of(6, 5, 0, { matchId: 8 }),
      of(7, 6, 0, { marketGroup: undefined }),
    ];
    // Group 3 has the orders 9 and 4 and takes the smaller, so it leads. Groups 1 and 2 tie at 5,
    // and group 1 comes first although its market was given later.
    expect(sort([of(1, 3, 9), of(2, 2, 5), of(3, 3, 4), of(4, 1, 5), ...hidden])).toEqual([
      [3, 2, 4],
      [1, 1, 5],
      [2, 1, 5],
    ]);
    expect(sort([of(1, 3, 9)], new Match({ ...match, isVisible: false }))).toEqual([]);
    expect(sortMarketsByGroup(undefined, match)).toBeUndefined();
  });

  it('are open at once when they are all in one group', () => {
    const expanded = (markets: Market[]) => sortMarketsByGroup(markets, match)?.map(({ group }) => !!group.expanded);
    expect(expanded([of(1, 3, 1), of(2, 3, 2)])).toEqual([true]);
    expect(expanded([of(1, 3, 1), of(2, 2, 2)])).toEqual([false, false]);
  });
});
