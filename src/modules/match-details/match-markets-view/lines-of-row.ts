import { MarketsLineSliderData } from '@modules/markets-list/markets-line-slider-data';
import { MarketApi2 } from '@modules/shared/models/market-api2';

export type RowLines = MarketsLineSliderData<MarketApi2>;

/**
 * Which market stands for its row. One that stands already stays for as long as it is there; otherwise it is the one
 * whose two odds are closest.
 */
export function groupMarketsByLabelAndCheckLines(markets: readonly MarketApi2[], former?: RowLines): RowLines {
  const sliderReady =
    markets.length > 1 &&
    markets.some(({ line }) => Number(line ?? NaN) !== 0) &&
    markets.every(({ selections }) => selections.length === 2);
  const formerId = former?.markets[former.currentLineIndex]?.id;
  const formerIndex = markets.findIndex(({ id }) => id === formerId);
  return {
    markets,
    sliderReady,
    lines: sliderReady ? markets.map(({ line }) => line) : [],
    currentLineIndex: sliderReady ? (formerIndex === -1 ? findMostBalanced(markets) : formerIndex) : 0,
    sliderVisible: former?.sliderVisible ?? true,
  };
}

function findMostBalanced(markets: readonly MarketApi2[]): number {
  const differences = markets.map(({ selections: [a, b] }) => Math.abs(a!.rate.decimal - b!.rate.decimal));
  return differences.indexOf(Math.min(...differences));
}
