/*
 * Checks the two steps that bring odds into a row: which markets of a match fill its three places,
 * and where the selections of one market stand. Both are plain functions, so no component is
 * created.
 */
import { Market } from '@modules/shared/models/market';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { Selection } from '@modules/shared/models/selection';
import { chooseTvMarkets } from './choose-tv-markets';
import { layOutTvOdds } from './tv-market-selections.component';

function market(id: number, count: number, line?: number | string | null): Market {
  return new Market({
    id,
    line,
    selections: Array.from({ length: count }, (_, index) => ({ id: index }) as Selection),
  });
}

describe('the odds of a row on a shop’s screen', () => {
  // The ids are expected in the order three-way, two-way without a line, two-way with one. In the
  // second case a line of 0 counts as none, so market 3 is found before market 4.
  it.each([
    ['each at its place', [market(1, 2, 2.5), market(2, 3), market(3, 2)], [2, 3, 1]],
    ['the first of several', [market(1, 3), market(2, 3), market(3, 2, 0), market(4, 2, null)], [1, 3, undefined]],
    ['none with a negative line', [market(1, 2, -1.5), market(2, 4)], [undefined, undefined, undefined]],
  ])('come from three kinds of markets: %s', (_, markets, expected) => {
    expect(chooseTvMarkets(markets).map((chosen) => chosen?.id)).toEqual(expected);
  });

  // In the first case the type asks for a line though the market has none; in the second there is
  // no type, and the market's 2.5 decides.
  it.each([
    [2, undefined, true, ['line', 0, 1]],
    [2, 2.5, undefined, ['line', 0, 1]],
    [2, undefined, false, [0, 'none', 1]],
    [3, undefined, undefined, [0, 1, 2]],
    [4, undefined, undefined, []],
  ])('%i selections, line %s, type with a line %s: %j', (count, line, hasLine, expected) => {
    const type = hasLine === undefined ? undefined : new PrimaryMarketType({ hasLine, columns: ['1', '', '2'] });
    expect(layOutTvOdds(market(1, count, line), type)).toEqual(expected);
  });

  it('stand under their own captions when the home win is missing', () => {
    const type = new PrimaryMarketType({ hasLine: false, columns: ['1', 'X', '2'] });
    // Orders 2 and 3 leave the first column free. The expected 0 and 1 are indexes into this
    // array, not orders.
    const selections = [2, 3].map((order) => ({ id: order, order }) as Selection);
    expect(layOutTvOdds(new Market({ selections }), type)).toEqual(['none', 0, 1]);
  });
});
