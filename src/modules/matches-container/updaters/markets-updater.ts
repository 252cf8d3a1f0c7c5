import { Injectable } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { EMPTY, NEVER, Observable } from 'rxjs';
import { AddMarketFilterType } from './add-market-filter-type.enum';

/** Keeps the markets of a list's matches live. */
@Injectable()
export class MarketsUpdater {
  addMarketFilterType?: AddMarketFilterType;
  startSource$: Observable<readonly MarketApi2[]> = EMPTY;

  readonly markets$: Observable<readonly MarketApi2[]> = NEVER;
  /** Ids of markets that the socket added, whose names may be missing. */
  readonly missingMarketDesc$: Observable<string> = NEVER;
  readonly setupFromSource$: Observable<boolean> = NEVER;

  init(): void {
    // Follows.
  }

  getMarketUpdate(_id: string): Observable<MarketApi2> {
    return NEVER;
  }
}
