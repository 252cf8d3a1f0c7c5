import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';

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
