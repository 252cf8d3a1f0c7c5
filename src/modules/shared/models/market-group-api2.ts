import { MarketsGroupJson } from './offer-json';

/** The position of a group that has none: behind all others. */
export const LAST_MARKET_GROUP_POSITION = 999999999;

export class MarketGroupApi2 {
  constructor(
    /** Missing for a market without a group. */
    readonly id: number | undefined,
    readonly position: number,
  ) {}

  static fromJson(group: Partial<MarketsGroupJson>): MarketGroupApi2 {
    return new MarketGroupApi2(group.markets_group_id, group.position || LAST_MARKET_GROUP_POSITION);
  }
}
