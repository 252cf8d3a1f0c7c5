import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketStateApi2 } from '@modules/shared/models/market-state-api2';

/** The last record of a market that the offer no longer has. */
export function closeMarket(market: MarketApi2): MarketApi2 {
  return { ...market, status: 'closed', state: MarketStateApi2.fromJson('closed', market.state.isBgProvider) };
}
