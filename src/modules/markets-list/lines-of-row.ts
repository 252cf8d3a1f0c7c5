import { MarketsLineSliderData } from './markets-line-slider-data';

/** What is read of a market, of either generation. */
export interface LineMarket {
  readonly id: number | string;
  readonly line?: number | string | null;
  readonly selections: readonly { readonly rate: { readonly decimal: number } }[];
}

/**
 * Which market stands for its row. One that stands already stays for as long as it is there; otherwise it is the one
 * whose two odds are closest.
 */
export function groupMarketsByLabelAndCheckLines<Market extends LineMarket>(
  markets: readonly Market[],
  former?: MarketsLineSliderData<Market>,
): MarketsLineSliderData<Market> {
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

function findMostBalanced(markets: readonly LineMarket[]): number {
  const differences = markets.map(({ selections: [a, b] }) => Math.abs(a!.rate.decimal - b!.rate.decimal));
  return differences.indexOf(Math.min(...differences));
}
