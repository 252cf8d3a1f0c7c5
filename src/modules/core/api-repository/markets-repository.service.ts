import { inject, Injectable } from '@angular/core';
import { MarketsCachedTimeService } from '@modules/core/api-cached/markets-cached-time.service';
import { MarketsApiProvider } from '@modules/core/api-providers/markets-api-provider.service';
import { MarketsWithDesc } from '@modules/core/api-providers/markets-with-desc';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { Observable, of } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class MarketsRepository {
  private readonly provider = inject(MarketsApiProvider);
  private readonly cache = inject(MarketsCachedTimeService);

  getMarketsByMatchId(matchId: string): Observable<readonly MarketApi2[]> {
    return this.provider.getMarketsByMatchId(matchId);
  }

  getMarketsWithDescByMatchId(matchId: string): Observable<MarketsWithDesc> {
    return this.provider.getMarketsWithDescByMatchId(matchId);
  }

  getMarketsWithDescByMatchesIds(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return matchesIds.length > 0 ? this.provider.getMarketsWithDescByMatchesIds(matchesIds) : of([[], []]);
  }

  getMarketsForMatches(matches: readonly Pick<MatchApi2, 'id'>[]): Observable<readonly MarketApi2[]> {
    return this.getMarketsForMatchesIds(pluck(matches, 'id'));
  }

  getMarketsForMatchesIds(matchesIds: readonly string[]): Observable<readonly MarketApi2[]> {
    return this.provider.getMarketsByMatchesIds(matchesIds);
  }

  /** All markets, also of a match that has several hundred. */
  getMarketsForMatch(matchId: string): Observable<readonly MarketApi2[]> {
    return this.provider.getMarketsForMatch(matchId);
  }

  /** `fresh` asks past the answer that is kept for a few seconds. */
  getMarketById(marketId: string, fresh = false): Observable<MarketApi2> {
    return fresh ? this.provider.getById(marketId) : this.cache.getById(marketId);
  }

  getMarketsByIds(marketsIds: readonly string[]): Observable<readonly MarketApi2[]> {
    return this.provider.getMarketsByIds(marketsIds);
  }

  getMarketsDescByIds(marketsIds: readonly string[]): Observable<readonly MarketWithNamesApi2[]> {
    return this.provider.getMarketsDescByIds(marketsIds);
  }

  getMarketDescById(marketId: string): Observable<MarketWithNamesApi2> {
    return this.provider.getDescById(marketId);
  }
}
