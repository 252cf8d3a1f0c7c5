/*
 * Builds the group of a market together with its name, and gives a group whose position is missing
 * or 0 the shared last position, so it sorts behind the others.
 */
import { LAST_MARKET_GROUP_POSITION } from './market-group-api2';
import { MarketsGroupJson } from './offer-json';

export class MarketGroupWithNameApi2 {
  constructor(
    /** Missing for a market without a group. */
    readonly id: number | undefined,
    readonly name: string | undefined,
    readonly position: number,
  ) {}

  static fromJson(group: Partial<MarketsGroupJson>): MarketGroupWithNameApi2 {
    return new MarketGroupWithNameApi2(
      group.markets_group_id,
      group.name,
      group.position || LAST_MARKET_GROUP_POSITION,
    );
  }
}
