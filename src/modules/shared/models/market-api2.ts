import { MarketGroupApi2 } from './market-group-api2';
import { MarketStateApi2 } from './market-state-api2';
import { MarketJson, OfferStatusJson } from './offer-json';
import { recordsFromJson, requireKeys } from './records-from-json';
import { SelectionApi2 } from './selection-api2';

/** The position of a market that has none: behind all others. */
const LAST_POSITION = 99999999999;

/** A market with its odds. Its names stand in `MarketWithNamesApi2`. */
export class MarketApi2 {
  constructor(
    readonly id: string,
    readonly matchId: string,
    readonly isPrimary: boolean,
    /** The id of a `PrimaryColumn`. */
    readonly primaryColumn: number | null | undefined,
    readonly marketGroup: MarketGroupApi2,
    readonly marketClassId: number,
    /** By ascending `order`. */
    readonly selections: readonly SelectionApi2[],
    readonly status: OfferStatusJson,
    readonly state: MarketStateApi2,
    readonly label: string | undefined,
    readonly position: number,
    readonly line: number | string | null | undefined,
    readonly fixedStake: number | null,
  ) {}

  static fromJson(json: MarketJson): MarketApi2 {
    requireKeys(json, 'market_id', 'match_id', 'state', 'selections');
    requireKeys(json.state, 'status');
    const { status } = json.state;
    return new MarketApi2(
      json.market_id,
      json.match_id,
      json.is_primary,
      json.primary_column,
      MarketGroupApi2.fromJson(json.markets_group ?? {}),
      json.markets_class_id,
      SelectionApi2.fromJsonArray(json.market_id, json.selections ?? []).sort((a, b) => a.order - b.order),
      status,
      MarketStateApi2.fromJson(status, json.market_id.startsWith('bg')),
      json.label ?? json.names?.['en'],
      json.position || LAST_POSITION,
      json.line,
      json.fixed_stake || null,
    );
  }

  /** Leaves markets without selections out. */
  static fromJsonArray(list: readonly MarketJson[] | null | undefined): MarketApi2[] {
    return recordsFromJson(
      list?.filter((market) => market?.selections),
      MarketApi2.fromJson,
    );
  }
}
