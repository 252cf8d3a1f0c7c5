import { MarketApi2 } from '@modules/shared/models/market-api2';

/** Whether the names of a market still tell the line that it has left. Where they tell none, they hold for each. */
export function isNameOfOtherLine({ line: described }: Pick<MarketApi2, 'line'>, line: MarketApi2['line']): boolean {
  return String(described ?? line) !== String(line ?? described);
}
