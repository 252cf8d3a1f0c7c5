/*
 * Reads the same market JSON as MarketApi2 but keeps the descriptive part: names, label, line,
 * group name and selection names. fromJsonArray filters the list and passes each remaining market
 * to fromJson, which leaves the group and the selections to their own models.
 */
import { MarketGroupWithNameApi2 } from './market-group-with-name-api2';
import { MarketJson, NamesJson } from './offer-json';
import { recordsFromJson, requireKeys } from './records-from-json';
import { SelectionNameApi2 } from './selection-name-api2';

/** The description of a market: what does not change with the odds. */
export class MarketWithNamesApi2 {
  declare readonly id: string;
  declare readonly matchId: string;
  declare readonly marketGroup: MarketGroupWithNameApi2;
  declare readonly marketClassId: number;
  declare readonly name: string;
  declare readonly names?: NamesJson;
  /**
   * Falls back to the English name when the JSON has no label; an empty label is kept.
   */
  declare readonly label?: string;
  declare readonly selections: readonly SelectionNameApi2[];
  /** The names may tell it. */
  declare readonly line?: number | string | null;

  constructor(fields: MarketWithNamesApi2) {
    Object.assign(this, fields);
  }

  static fromJson(json: MarketJson): MarketWithNamesApi2 {
    // Just the id is required here, so a market without a state can still be described.
    requireKeys(json, 'market_id');
    return new MarketWithNamesApi2({
      id: json.market_id,
      matchId: json.match_id,
      marketGroup: MarketGroupWithNameApi2.fromJson(json.markets_group ?? {}),
      marketClassId: json.markets_class_id,
      name: json.name,
      names: json.names,
      label: json.label ?? json.names?.['en'],
      selections: SelectionNameApi2.fromJsonArray(json.selections ?? []),
      line: json.line,
    });
  }

  /** Leaves markets without selections out. */
  static fromJsonArray(list: readonly MarketJson[] | null | undefined): MarketWithNamesApi2[] {
    return recordsFromJson(
      list?.filter((market) => market?.selections),
      MarketWithNamesApi2.fromJson,
    );
  }
}
