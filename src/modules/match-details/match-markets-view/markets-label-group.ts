import { MarketApi2 } from '@modules/shared/models/market-api2';

/** The markets of one market group that share a label: they differ by their line alone. */
export interface MarketsLabelGroup {
  readonly label: string;
  readonly name: string;
  /** At least one. */
  readonly markets: readonly MarketApi2[];
}
