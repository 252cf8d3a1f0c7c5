/*
 * Turns the market JSON of an offer into read-only records that carry odds and state. Control
 * enters through fromJsonArray, which drops markets that have no selections and hands the rest to
 * fromJson. There the required keys are checked first, then the group, selection and state models
 * build their own parts.
 */
import { MarketGroupApi2 } from './market-group-api2';
import { MarketStateApi2 } from './market-state-api2';
import { MarketJson, OfferStatusJson } from './offer-json';
import { recordsFromJson, requireKeys } from './records-from-json';
import { SelectionApi2 } from './selection-api2';

/** The position of a market that has none: behind all others. */
const LAST_POSITION = 99999999999;

/** A market with its odds. Its names stand in `MarketWithNamesApi2`. */
export class MarketApi2 {
  declare readonly id: string;
  declare readonly matchId: string;
  declare readonly isPrimary: boolean;
  /** The id of a `PrimaryColumn`. */
  declare readonly primaryColumn?: number | null;
  declare readonly marketGroup: MarketGroupApi2;
  declare readonly marketClassId: number;
  /** By ascending `order`. */
  declare readonly selections: readonly SelectionApi2[];
  declare readonly status: OfferStatusJson;
  declare readonly state: MarketStateApi2;
  declare readonly label?: string;
  /**
   * A position of 0 counts as none and becomes LAST_POSITION too.
   */
  declare readonly position: number;
  declare readonly line?: number | string | null;
  /**
   * A stake of 0 in the JSON becomes null here.
   */
  declare readonly fixedStake: number | null;

  constructor(fields: MarketApi2) {
    Object.assign(this, fields);
  }

  static fromJson(json: MarketJson): MarketApi2 {
    requireKeys(json, 'market_id', 'match_id', 'state', 'selections');
    requireKeys(json.state, 'status');
    // The status goes into the record and into its state. An id that starts with "bg" marks the
    // provider, so a suspended market "bg:7" is hidden while "bc:7" stays visible.
    const { status } = json.state;
    return new MarketApi2({
      id: json.market_id,
      matchId: json.match_id,
      isPrimary: json.is_primary,
      primaryColumn: json.primary_column,
      marketGroup: MarketGroupApi2.fromJson(json.markets_group ?? {}),
      marketClassId: json.markets_class_id,
      selections: SelectionApi2.fromJsonArray(json.market_id, json.selections ?? []).sort((a, b) => a.order - b.order),
      status,
      state: MarketStateApi2.fromJson(status, json.market_id.startsWith('bg')),
      label: json.label ?? json.names?.['en'],
      position: json.position || LAST_POSITION,
      line: json.line,
      fixedStake: json.fixed_stake || null,
    });
  }

  /** Leaves markets without selections out. */
  static fromJsonArray(list: readonly MarketJson[] | null | undefined): MarketApi2[] {
    // An empty selections array passes this filter; a null market or null selections goes out
    // before requireKeys sees it.
    return recordsFromJson(
      list?.filter((market) => market?.selections),
      MarketApi2.fromJson,
    );
  }
}
