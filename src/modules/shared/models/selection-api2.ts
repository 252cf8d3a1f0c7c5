import { SelectionJson } from './offer-json';
import { RateApi2 } from './rate-api2';
import { requireKeys } from './records-from-json';
import { SelectionStateApi2 } from './selection-state-api2';

/** What a live change of a selection brings. */
export type SelectionChanges = Pick<SelectionApi2, 'order' | 'rate' | 'state'>;

/** Frozen when it is built from JSON, because many subscribers share it. */
export class SelectionApi2 {
  constructor(
    readonly id: string,
    readonly marketId: string,
    readonly order: number,
    readonly rate: RateApi2,
    readonly state: SelectionStateApi2,
  ) {}

  static fromJson(marketId: string): (json: SelectionJson) => SelectionApi2 {
    return (json) => {
      requireKeys(json, 'selection_id', 'status');
      return Object.freeze(
        new SelectionApi2(
          json.selection_id,
          marketId,
          json.order,
          RateApi2.fromJson(json.rate),
          SelectionStateApi2.fromJson(json.status),
        ),
      );
    };
  }

  /** A malformed selection costs its whole market: a row of odds with a gap would mislead. */
  static fromJsonArray(marketId: string, list: readonly SelectionJson[]): SelectionApi2[] {
    return list.map(SelectionApi2.fromJson(marketId));
  }

  static mergeWithSelectionRatePartial(selection: SelectionApi2, changes: SelectionChanges): SelectionApi2 {
    return new SelectionApi2(selection.id, selection.marketId, changes.order, changes.rate, changes.state);
  }
}
