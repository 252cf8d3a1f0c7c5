/*
 * Stands between the screens and the matches provider: a method derives a key from its arguments
 * and gives it, with the provider's Observable, to the store for that kind of answer. All stores
 * follow the same rules, five seconds and failures included. The Observable is made before the
 * store is consulted, also when an answer is already there, so making one must not send anything
 * by itself.
 */
import { inject, Injectable } from '@angular/core';
import { MarketsWithDesc } from '@modules/core/api-providers/markets-with-desc';
import { MatchesApiProvider } from '@modules/core/api-providers/matches-api-provider.service';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { Observable } from 'rxjs';
import { TEMP_CACHE_TIME } from './temp-cache-time';

const rules = { window: TEMP_CACHE_TIME, keepFailures: true };

/** What many screens ask of the live offer at once. Lists are kept by their ids in the caller's order. */
@Injectable({ providedIn: 'root' })
export class MatchesCachedTimeService {
  private readonly provider = inject(MatchesApiProvider);

  /**
   * There is one live list and it takes no arguments, so the key is a constant.
   */
  private readonly cachedTimeMatches = new KeptResponses<'live', readonly MatchApi2[]>(rules);
  private readonly cachedSingleMatches = new KeptResponses<string, MatchApi2>(rules);
  /**
   * The four stores of primary markets can't be merged: their keys are the same joined ids, but
   * the answers differ in resource or in shape, so one would be given out for another.
   */
  private readonly cachedPrimaryMarketsForTop = new KeptResponses<string, readonly MarketApi2[]>(rules);
  private readonly cachedPrimaryMarketsWithDescForTop = new KeptResponses<string, MarketsWithDesc>(rules);
  private readonly cachedPrimaryMarkets = new KeptResponses<string, readonly MarketApi2[]>(rules);
  private readonly cachedPrimaryMarketsWithDesc = new KeptResponses<string, MarketsWithDesc>(rules);
  private readonly cachedMatchesStatistics = new KeptResponses<string, readonly MatchStatsApi2[]>(rules);

  getMatchesLive(): Observable<readonly MatchApi2[]> {
    return this.cachedTimeMatches.get('live', this.provider.getMatches({ isLive: true }));
  }

  getMatch(id: string): Observable<MatchApi2> {
    return this.cachedSingleMatches.get(id, this.provider.getMatch(id));
  }

  /**
   * The ids "b", "a" have the key "b,a" and don't find what was kept for "a,b", although the
   * provider sorts them and would send the same request for both. Callers share an answer when
   * they pass their ids in the same order.
   */
  getPrimaryMarketsForTop(matchesIds: readonly string[]): Observable<readonly MarketApi2[]> {
    return this.cachedPrimaryMarketsForTop.get(matchesIds.join(), this.provider.getPrimaryMarketsForTop(matchesIds));
  }

  getPrimaryMarketsWithDescForTop(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return this.cachedPrimaryMarketsWithDescForTop.get(
      matchesIds.join(),
      this.provider.getPrimaryMarketsWithDescForTop(matchesIds),
    );
  }

  getPrimaryMarkets(matchesIds: readonly string[]): Observable<readonly MarketApi2[]> {
    return this.cachedPrimaryMarkets.get(matchesIds.join(), this.provider.getPrimaryMarkets(matchesIds));
  }

  getPrimaryMarketsWithDesc(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return this.cachedPrimaryMarketsWithDesc.get(
      matchesIds.join(),
      this.provider.getPrimaryMarketsWithDesc(matchesIds),
    );
  }

  /**
   * For an empty list the provider has no piece of ids to ask for, so it sends no request.
   */
  getMatchesStatistics(matchesIds: readonly string[]): Observable<readonly MatchStatsApi2[]> {
    return this.cachedMatchesStatistics.get(matchesIds.join(), this.provider.getMatchesStatistics(matchesIds));
  }
}
