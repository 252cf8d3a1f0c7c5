import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';

/** What a row shows at one of its three places. */
export type TvMarket = Market | undefined;

/** Where no heading names the markets of a row: a three-way one, a two-way one, and one with a line. */
export function chooseTvMarkets(markets: readonly Market[]): readonly TvMarket[] {
  const hasSelections = (count: number) => (market: Market) => market.selections.length === count;
  const twoWay = markets.filter(hasSelections(2));
  return [
    markets.find(hasSelections(3)),
    twoWay.find(({ line }) => !isFilled(line) || Number(line) === 0),
    twoWay.find(({ line }) => Number(line) > 0),
  ];
}

/** The primary columns that can be named above rows which choose their markets: only where that reads the same for all. */
export function findSharedColumns(
  matches: readonly Match[],
  types: ReadonlyMap<number, PrimaryMarketType>,
): readonly (number | undefined)[] {
  const rows = matches.map(({ primaryMarkets = [] }) => chooseTvMarkets(primaryMarkets));
  const read = (id: number | undefined) => ({ ...types.get(id ?? NaN), id: undefined });
  return [0, 1, 2].map((place) => {
    const [first, ...others] = new Set(rows.flatMap((markets) => markets[place]?.primaryColumn ?? []));
    return others.every((id) => deepEqual(read(id), read(first))) ? first : undefined;
  });
}
