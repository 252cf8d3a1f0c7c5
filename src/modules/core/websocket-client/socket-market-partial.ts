/*
 * Turns the JSON of a changed market into a record, converting its state and each of its
 * selections on the way.
 */
import { MarketStateApi2 } from '@modules/shared/models/market-state-api2';
import { MarketJson, OfferStatusJson } from '@modules/shared/models/offer-json';
import { requireKeys } from '@modules/shared/models/records-from-json';
import { SocketSelectionPartial } from './socket-selection-partial';

/** What a live change of a market brings: its state and odds, without names. */
export class SocketMarketPartial {
  /**
   * "declare" makes these types only: a property exists on the record because Object.assign copied
   * it.
   */
  declare readonly id: string;
  declare readonly matchId: string;
  declare readonly primaryColumnId?: number | null;
  declare readonly isPrimary: boolean;
  declare readonly state: MarketStateApi2;
  declare readonly status: OfferStatusJson;
  /** In the order of the message. */
  declare readonly selections: readonly SocketSelectionPartial[];
  declare readonly line?: number | string | null;
  declare readonly position?: number | null;

  constructor(fields: SocketMarketPartial) {
    Object.assign(this, fields);
  }

  static fromJson(json: MarketJson): SocketMarketPartial {
    // The next lines read into state and market_id, so this check comes first. match_id isn't
    // checked.
    requireKeys(json, 'market_id', 'state', 'selections');
    const { status } = json.state;
    // The status is kept as it came and also goes into the state, together with whether the id
    // begins with "bg": true for "bg:7", false for "bc:7".
    return new SocketMarketPartial({
      id: json.market_id,
      matchId: json.match_id,
      primaryColumnId: json.primary_column,
      isPrimary: json.is_primary,
      state: MarketStateApi2.fromJson(status, json.market_id.startsWith('bg')),
      status,
      selections: (json.selections ?? []).map(SocketSelectionPartial.fromJson),
      line: json.line,
      position: json.position,
    });
  }
}
