import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { Stats } from '@modules/shared/models/stats';
import { isMatchChanged, updateMatch } from './match-changes';
import { sortMarketsByGroup } from './sort-markets-by-group';

const selection = (id: number, decimal: number) => new Selection(id, false, '', 0, new Rate({ decimal }));
const market = (id: number, ...selections: Selection[]) => new Market({ id, isVisible: true, selections });

it('marks what has risen and fallen until the next change, and keeps what has not', () => {
  const odds = [selection(1, 2), selection(2, 2), selection(3, 2)];
  const match = new Match({ marketsCount: 5, primaryMarkets: [market(10, ...odds), market(11)] });
  const tell = (marketsCount: number, ...decimals: readonly number[]) =>
    updateMatch(
      match,
      new Match({
        marketsCount,
        primaryMarkets: [market(12), market(10, ...decimals.map((decimal, index) => selection(index + 1, decimal)))],
      }),
    );

  const kept = odds[2]?.rate;
  expect(tell(6, 2.5, 1.5, 2, 9).map(({ id }) => id)).toEqual([12]);
  expect(match.primaryMarkets?.map(({ id }) => id)).toEqual([10]);
  expect(odds.map(({ rate }) => rate)).toEqual([
    { decimal: 2.5, isIncreased: true },
    { decimal: 1.5, isDecreased: true },
    { decimal: 2 },
  ]);
  expect(odds[2]?.rate).toBe(kept);
  expect(match).toMatchObject({ marketsCount: 6, countIncreased: true });

  tell(4, 2.5, 1.4);
  expect(odds.map(({ rate }) => rate)).toEqual([{ decimal: 2.5 }, { decimal: 1.4, isDecreased: true }, { decimal: 2 }]);
  expect([match.countIncreased, match.countDecreased]).toEqual([undefined, true]);
});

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
    const hidden = [
      of(5, 4, 0, { isVisible: false }),
      of(6, 5, 0, { matchId: 8 }),
      of(7, 6, 0, { marketGroup: undefined }),
    ];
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
