import { Injectable } from '@angular/core';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { NEVER, Observable, Subject } from 'rxjs';

/** The names of all markets that the app has met. Missing ones are loaded together. */
@Injectable({ providedIn: 'root' })
export class MarketsGlobalRequester {
  /** Takes the id of a market whose names someone needs. */
  readonly missingMarket$ = new Subject<string>();
  /** After each addition. */
  readonly marketsUpdated$ = new Subject<void>();

  updateMarketsDesc(_descriptions: readonly MarketWithNamesApi2[]): void {
    // Follows.
  }

  getMarkets(): Observable<readonly MarketWithNamesApi2[]> {
    return NEVER;
  }

  /** One value, as soon as it is there. */
  getMarket(_id: string): Observable<MarketWithNamesApi2> {
    return NEVER;
  }

  /** One list in the order of the ids, as soon as all are there. */
  getMarketsForIds(_ids: readonly string[]): Observable<readonly MarketWithNamesApi2[]> {
    return NEVER;
  }
}
