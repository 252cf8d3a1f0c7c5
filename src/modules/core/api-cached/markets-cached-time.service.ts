/*
 * Puts a store with a five-second window between callers and the provider, with the market's id as
 * the key.
 */
import { inject, Injectable } from '@angular/core';
import { MarketsApiProvider } from '@modules/core/api-providers/markets-api-provider.service';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { Observable } from 'rxjs';
import { TEMP_CACHE_TIME } from './temp-cache-time';

@Injectable({ providedIn: 'root' })
export class MarketsCachedTimeService {
  private readonly provider = inject(MarketsApiProvider);
  /**
   * Failures are kept as well, so a market that can't be had isn't asked for again by every screen
   * within the window.
   */
  private readonly cachedSingleMarkets = new KeptResponses<string, MarketApi2>({
    window: TEMP_CACHE_TIME,
    keepFailures: true,
  });

  getById(marketId: string): Observable<MarketApi2> {
    return this.cachedSingleMarkets.get(marketId, this.provider.getById(marketId));
  }
}
