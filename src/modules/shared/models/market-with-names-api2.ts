import { MarketGroupWithNameApi2 } from './market-group-with-name-api2';
import { MarketJson, NamesJson } from './offer-json';
import { recordsFromJson, requireKeys } from './records-from-json';
import { SelectionNameApi2 } from './selection-name-api2';

/** The description of a market: what does not change with the odds. */
export class MarketWithNamesApi2 {
  constructor(
    readonly id: string,
    readonly matchId: string,
    readonly marketGroup: MarketGroupWithNameApi2,
    readonly marketClassId: number,
    readonly name: string,
    readonly names: NamesJson | undefined,
    readonly label: string | undefined,
    readonly selections: readonly SelectionNameApi2[],
    /** The names may tell it. */
    readonly line: number | string | null | undefined,
  ) {}

  static fromJson(json: MarketJson): MarketWithNamesApi2 {
    requireKeys(json, 'market_id');
    return new MarketWithNamesApi2(
      json.market_id,
      json.match_id,
      MarketGroupWithNameApi2.fromJson(json.markets_group ?? {}),
      json.markets_class_id,
      json.name,
      json.names,
      json.label ?? json.names?.['en'],
      SelectionNameApi2.fromJsonArray(json.selections ?? []),
      json.line,
    );
  }

  /** Leaves markets without selections out. */
  static fromJsonArray(list: readonly MarketJson[] | null | undefined): MarketWithNamesApi2[] {
    return recordsFromJson(
      list?.filter((market) => market?.selections),
      MarketWithNamesApi2.fromJson,
    );
  }
}
