import { MarketStateApi2 } from '@modules/shared/models/market-state-api2';
import { MarketJson, OfferStatusJson } from '@modules/shared/models/offer-json';
import { requireKeys } from '@modules/shared/models/records-from-json';
import { SocketSelectionPartial } from './socket-selection-partial';

/** What a live change of a market brings: its state and odds, without names. */
export class SocketMarketPartial {
  constructor(
    readonly id: string,
    readonly matchId: string,
    readonly primaryColumnId: number | null | undefined,
    readonly isPrimary: boolean,
    readonly state: MarketStateApi2,
    readonly status: OfferStatusJson,
    /** In the order of the message. */
    readonly selections: readonly SocketSelectionPartial[],
    readonly line: number | string | null | undefined,
    readonly position: number | null | undefined,
  ) {}

  static fromJson(json: MarketJson): SocketMarketPartial {
    requireKeys(json, 'market_id', 'state', 'selections');
    const { status } = json.state;
    return new SocketMarketPartial(
      json.market_id,
      json.match_id,
      json.primary_column,
      json.is_primary,
      MarketStateApi2.fromJson(status, json.market_id.startsWith('bg')),
      status,
      (json.selections ?? []).map(SocketSelectionPartial.fromJson),
      json.line,
      json.position,
    );
  }
}
