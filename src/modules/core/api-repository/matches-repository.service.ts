import { inject, Injectable } from '@angular/core';
import { MatchesCachedTimeService } from '@modules/core/api-cached/matches-cached-time.service';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MarketsWithDesc } from '@modules/core/api-providers/markets-with-desc';
import { MatchesApiProvider } from '@modules/core/api-providers/matches-api-provider.service';
import { apiDatePattern, formatDateFigures } from '@modules/shared/helpers/date-figures';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { MatchesPage } from '@modules/shared/models/matches-page';
import { catchError, concat, distinctUntilChanged, map, mergeMap, Observable, of, switchMap, throwError } from 'rxjs';
import { keepTryingUnlessRefused } from './keep-trying';

type MatchIds = readonly Pick<MatchApi2, 'id'>[];

/** Matches, and the markets of their primary columns. */
export type MatchesWithMarkets = readonly [matches: readonly MatchApi2[], markets: readonly MarketApi2[]];

@Injectable({ providedIn: 'root' })
export class MatchesRepository {
  private readonly provider = inject(MatchesApiProvider);
  private readonly cache = inject(MatchesCachedTimeService);

  /** `fresh` asks past the answer that is kept for a few seconds: a list that follows the socket knows more by then. */
  getMatchesLive(fresh = false): Observable<readonly MatchApi2[]> {
    return fresh ? this.provider.getMatches({ isLive: true }) : this.cache.getMatchesLive();
  }

  getMatchById(id: string): Observable<MatchApi2> {
    return this.cache.getMatch(id);
  }

  getMatchInArray(id: string): Observable<readonly MatchApi2[]> {
    return this.provider.getMatch(id).pipe(map((match) => [match]));
  }

  getMatchesByIds(matchesIds: readonly string[]): Observable<readonly MatchApi2[]> {
    return matchesIds.length > 0 ? this.provider.getMatches({ matchesIds }) : of([]);
  }

  getMatchesPreByIds(matchesIds: readonly string[]): Observable<readonly MatchApi2[]> {
    return this.provider.getMatches({ matchesIds, isPre: true });
  }

  getSelectedMatchesLive(matchesIds: readonly string[]): Observable<readonly MatchApi2[]> {
    return this.provider.getMatches({ matchesIds, isLive: true });
  }

  getMatchesForLeague(sportsGroupsIds: readonly number[]): Observable<readonly MatchApi2[]> {
    return this.provider.getMatches({ sportsGroupsIds });
  }

  getMatchesForDisciplinesLive(sportsGroupsIds: readonly number[]): Observable<readonly MatchApi2[]> {
    return this.provider.getMatches({ sportsGroupsIds, isLive: true });
  }

  getMatchesPreToDate(dateTo: Date): Observable<readonly MatchApi2[]> {
    return this.provider.getMatches({ isPre: true, dateTo });
  }

  getMatchesPreForLeagues(leaguesIds: readonly number[], limit?: number): Observable<readonly MatchApi2[]> {
    return this.provider.getMatchesPreForLeaguesWithBgFix(leaguesIds, limit);
  }

  getMatchesPreForSportsGroupsFiltered(
    sportsGroupsIds: readonly number[],
    dateTo?: Date | null,
    hasTv?: boolean,
  ): Observable<readonly MatchApi2[]> {
    return this.provider.getMatchesPreWithBgFixSingleCall({ sportsGroupsIds, dateTo, hasTv });
  }

  getMatchesLiveWithPrimaryMarkets(): Observable<MatchesWithMarkets> {
    return this.withPrimaryMarkets(this.provider.getMatches({ isLive: true }));
  }

  getSpecificMatchesLiveWithPrimaryMarkets(matchesIds: readonly string[]): Observable<MatchesWithMarkets> {
    return this.withPrimaryMarkets(this.getSelectedMatchesLive(matchesIds));
  }

  getMatchesPreForLeaguesWithPrimaryMarkets(sportsGroupsIds: readonly number[]): Observable<MatchesWithMarkets> {
    return this.withPrimaryMarkets(this.getMatchesForLeague(sportsGroupsIds));
  }

  getTopLiveMatchesPackage(limit: number): Observable<FullPackageApi2> {
    return this.provider.getTopLiveMatchesPackage({ limit });
  }

  getLiveConferenceFullPackage(): Observable<FullPackageApi2> {
    return this.provider.getConferenceView();
  }

  getLiveConferenceFilteredFullPackage(sportsGroupsIds: readonly number[]): Observable<FullPackageApi2> {
    return this.provider.getConferenceViewFiltered(sportsGroupsIds);
  }

  getPrematchesViewFullPackage(sportsGroupsIds: readonly number[]): Observable<FullPackageApi2> {
    return this.provider.getPrematchesView(sportsGroupsIds);
  }

  getPrematchesViewFiltered(
    sportsGroupsIds: readonly number[],
    dateFrom?: Date | null,
    dateTo?: Date | null,
    hasTv = false,
  ): Observable<FullPackageApi2> {
    return this.provider.getPrematchesViewFiltered(sportsGroupsIds, dateFrom, dateTo, hasTv);
  }

  getSoonPre(): Observable<FullPackageApi2> {
    return this.provider.getSoonPre();
  }

  getPrimaryMarketsForMatchesForTop(matches: MatchIds): Observable<readonly MarketApi2[]> {
    return matches.length > 0 ? this.cache.getPrimaryMarketsForTop(pluck(matches, 'id')) : of([]);
  }

  /** `fresh` asks past the answer that is kept for a few seconds. */
  getPrimaryMarketsWithDescForMatchesForTop(matches: MatchIds, fresh = false): Observable<MarketsWithDesc> {
    return matches.length > 0
      ? (fresh ? this.provider : this.cache).getPrimaryMarketsWithDescForTop(pluck(matches, 'id'))
      : of([[], []]);
  }

  getPrimaryMarketsForMatches(matches: MatchIds): Observable<readonly MarketApi2[]> {
    return this.getPrimaryMarketsForMatchesIds(pluck(matches, 'id'));
  }

  getPrimaryMarketsWithDescForMatches(matches: MatchIds): Observable<MarketsWithDesc> {
    return this.getPrimaryMarketsWithDescForMatchesIds(pluck(matches, 'id'));
  }

  /** `fresh` asks past the answer that is kept for a few seconds. */
  getPrimaryMarketsForMatchesIds(matchesIds: readonly string[], fresh = false): Observable<readonly MarketApi2[]> {
    return matchesIds.length > 0 ? (fresh ? this.provider : this.cache).getPrimaryMarkets(matchesIds) : of([]);
  }

  getPrimaryMarketsWithDescForMatchesIds(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return matchesIds.length > 0 ? this.cache.getPrimaryMarketsWithDesc(matchesIds) : of([[], []]);
  }

  getMarketsForMatch(matchId: string): Observable<readonly MarketApi2[]> {
    return this.provider.getMarketsForMatch(matchId);
  }

  getMarketsWithDescForMatch(matchId: string): Observable<MarketsWithDesc> {
    return this.provider.getMarketsWithDescForMatch(matchId);
  }

  /** `fresh` asks past the answer that is kept for a few seconds. */
  getMatchesStatistics(matches: MatchIds, fresh = false): Observable<readonly MatchStatsApi2[]> {
    return this.getMatchesStatisticsByMatchesIds(pluck(matches, 'id'), fresh);
  }

  /** `fresh` asks past the answer that is kept for a few seconds. */
  getMatchesStatisticsByMatchesIds(
    matchesIds: readonly string[],
    fresh = false,
  ): Observable<readonly MatchStatsApi2[]> {
    if (matchesIds.length === 0) {
      return of([]);
    }
    return (fresh ? this.provider : this.cache).getMatchesStatistics(matchesIds);
  }

  getMatchStatistics(matchId: string): Observable<MatchStatsApi2> {
    return this.provider.getMatchStatistics(matchId);
  }

  /** Ends without a value when the match has no statistics. */
  getMatchStatistic({ id }: Pick<MatchApi2, 'id'>): Observable<MatchStatsApi2> {
    return this.provider.getMatchesStatistics([id]).pipe(mergeMap((list) => list.slice(0, 1)));
  }

  /** An empty record when there is no stream, and as long as the request fails: the stream follows. */
  getMatchTvStream(matchId: string, country: string, signedIn = false): Observable<MatchTvStreamApi2> {
    const noStream = new MatchTvStreamApi2();
    return this.provider.getMatchTvStream(matchId, country, signedIn).pipe(
      catchError((error: unknown) =>
        concat(
          of(noStream),
          throwError(() => error),
        ),
      ),
      keepTryingUnlessRefused(),
      distinctUntilChanged(),
    );
  }

  getCalendarMatches(
    dateFrom: Date,
    dateTo: Date,
    sportsGroupsIds: readonly number[],
    limit: number,
    offset: number,
  ): Observable<MatchesPage> {
    const [from, to] = [dateFrom, dateTo].map((date) => formatDateFigures(date, apiDatePattern()));
    return this.provider.getCalendarMatches(from!, to!, sportsGroupsIds, limit, offset);
  }

  /** The matches together with the markets of their primary columns. */
  lazyLoadPrimaryMarket(matches: readonly MatchApi2[]): Observable<MatchesWithMarkets> {
    return this.getPrimaryMarketsForMatches(matches).pipe(map((markets) => [matches, markets]));
  }

  private withPrimaryMarkets(matches$: Observable<readonly MatchApi2[]>): Observable<MatchesWithMarkets> {
    return matches$.pipe(switchMap((matches) => this.lazyLoadPrimaryMarket(matches)));
  }
}
