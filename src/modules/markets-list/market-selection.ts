import { Market } from '@modules/shared/models/market';
import { Selection } from '@modules/shared/models/selection';

/** A selection, and the market in which it can be bet on. */
export interface MarketSelection {
  readonly market: Market;
  readonly selection: Selection;
}
