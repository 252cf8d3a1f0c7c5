import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MarketJson } from '@modules/shared/models/offer-json';

/** Markets, and what they and their selections are called. */
export type MarketsWithDesc = readonly [markets: readonly MarketApi2[], descriptions: readonly MarketWithNamesApi2[]];

export function marketsWithDescFromJson(list: readonly MarketJson[]): MarketsWithDesc {
  return [MarketApi2.fromJsonArray(list), MarketWithNamesApi2.fromJsonArray(list)];
}
