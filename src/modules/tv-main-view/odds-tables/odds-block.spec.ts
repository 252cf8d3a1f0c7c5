/*
 * Checks which matches and columns toOddsBlock keeps, given six matches and three columns. Markets
 * are written as short strings, and marketsOf turns them into the map that the function takes.
 */
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { market, match } from '@testing/offer-records';
import { toOddsBlock } from './odds-block';

describe('toOddsBlock', () => {
  const column = (id: number, sport: number, ...captions: string[]) =>
    new PrimaryColumn(id, captions, sport, `${id}`, false, id);
  const columns = [column(11, 1, '1', 'X', '2'), column(12, 1, 'mais', 'menos'), column(41, 4, '1', '2')];
  // One more than a block holds, so that f is the match left out.
  const matches = ['a', 'b', 'c', 'd', 'e', 'f'].map((id) => match(id));
  /** "a:12 b:11": a market of match a in column 12, one of b in column 11. */
  const marketsOf = (text: string): ReadonlyMap<string, readonly MarketApi2[]> =>
    new Map(
      text.split(' ').map((entry) => {
        // "b:12:11" gives the id "b" and two column ids, hence two markets for match b.
        const [id = '', ...ids] = entry.split(':');
        return [id, ids.map((columnId) => market(entry, id, [2, 3], { primary_column: Number(columnId) }))];
      }),
    );
  const columnsFor = (markets: string) =>
    toOddsBlock(matches, marketsOf(markets), columns).columns.map((shown) => shown?.id);

  it('shows the first five matches', () => {
    expect(toOddsBlock(matches, new Map(), columns).matches.map(({ id }) => id)).toEqual(['a', 'b', 'c', 'd', 'e']);
  });

  // In the first case 11 comes before 12, although 12 is named first: the order is that of the
  // columns, not of the markets.
  it.each([
    ['the first column in which one of them has a market, whichever it is', 'a:12 b:12:11', [11, 12, undefined]],
    ['no column of matches that it leaves out', 'a:12 f:11', [12, undefined, undefined]],
    ['no column of another sport', 'a:41', [undefined, undefined, undefined]],
  ])('heads them with %s', (_, markets, expected) => {
    expect(columnsFor(markets)).toEqual(expected);
  });
});
