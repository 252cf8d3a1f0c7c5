import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';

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

/** The primary columns that can be named above rows which choose their markets: only where it is the same for all. */
export function findSharedColumns(matches: readonly Match[]): readonly (number | undefined)[] {
  const rows = matches.map(({ primaryMarkets = [] }) => chooseTvMarkets(primaryMarkets));
  return [0, 1, 2].map((place) => {
    const ids = new Set(rows.flatMap((markets) => markets[place]?.primaryColumn ?? []));
    return ids.size === 1 ? [...ids][0] : undefined;
  });
}
