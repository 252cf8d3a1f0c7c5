import { Injectable } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { NEVER, Observable } from 'rxjs';
import { RecordStreams } from '../record-streams';

/** Loads the markets of the matches that a list takes up. */
@Injectable()
export class MarketsApi2Loader {
  /** Waits for the first restart. */
  loadMarkets(): void {
    // Follows.
  }

  getMarkets(): Observable<readonly MarketApi2[]> {
    return NEVER;
  }

  getMarketWsPool(): RecordStreams<MarketApi2> {
    return new RecordStreams();
  }

  /** The last answer; null while they are loaded again. */
  getRawMarketsHttp(): Observable<readonly MarketApi2[] | null> {
    return NEVER;
  }
}
