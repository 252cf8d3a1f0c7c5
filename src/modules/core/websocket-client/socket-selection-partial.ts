/*
 * Converts one selection of a market message, its status and rate into models and the rest as it
 * came.
 */
import { SelectionJson } from '@modules/shared/models/offer-json';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionChanges } from '@modules/shared/models/selection-api2';
import { SelectionStateApi2 } from '@modules/shared/models/selection-state-api2';

/** What a live change of a market brings for one of its selections. */
export class SocketSelectionPartial implements SelectionChanges {
  constructor(
    readonly id: string,
    readonly state: SelectionStateApi2,
    readonly rate: RateApi2,
    readonly order: number,
  ) {}

  /**
   * SocketMarketPartial hands this to map unbound, so it must not use "this"; the index that map
   * adds is ignored.
   */
  static fromJson(json: SelectionJson): SocketSelectionPartial {
    return new SocketSelectionPartial(
      json.selection_id,
      SelectionStateApi2.fromJson(json.status),
      RateApi2.fromJson(json.rate),
      json.order,
    );
  }
}
