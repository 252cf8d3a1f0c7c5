import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { BehaviorSubject, map, Observable, shareReplay, switchMap, tap } from 'rxjs';
import { AddMarketFilterType } from './add-market-filter-type.enum';
import { AddMatchFilter } from './add-match-filter.enum';
import { MarketsUpdater } from './markets-updater';
import { MatchStatsUpdater } from './match-stats-updater';
import { MatchesUpdater } from './matches-updater';
import { PrimaryColumnConfigsUpdater } from './primary-column-configs-updater';
import { SubscriptionBy } from './subscription-by.enum';
import { mapVisible } from './updaters-pure-utils';

/**
 * What one list shows, kept live: its matches, markets and statistics, with a stream for each record.
 * A screen makes its settings, hands over where the lists come from, then calls `init`.
 */
@Injectable()
export class DataStorage {
  private readonly repository = inject(MatchesRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly marketsNames = inject(MarketsGlobalRequester);
  private readonly matches = inject(MatchesUpdater);
  private readonly markets = inject(MarketsUpdater);
  private readonly matchStats = inject(MatchStatsUpdater);

  /** At most one list in 250 ms; the streams of single records keep no such pace. */
  readonly matches$: Observable<readonly MatchApi2[]> = this.matches.matches$;
  readonly matchesVisible$: Observable<readonly MatchApi2[]> = this.matches$.pipe(
    mapVisible(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  readonly marketsVisible$: Observable<readonly MarketApi2[]> = this.markets.markets$.pipe(
    mapVisible(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  readonly matchesSetuped$: Observable<boolean> = this.matches.setupFromSource$;
  readonly marketsSetuped$: Observable<boolean> = this.markets.setupFromSource$;
  /** Ids of matches whose markets are loaded by themselves, until they come. */
  readonly awaitedMatches$: Observable<ReadonlySet<string>> = this.markets.awaitedMatches$;
  /** Set by the screen: whether what it should show now doesn't exist. */
  readonly matchesNotFound$ = new BehaviorSubject(false);
  readonly primaryColumnConfigs$: Observable<readonly PrimaryColumn[]> =
    inject(PrimaryColumnConfigsUpdater).primaryColumnConfigs$;

  subscribeMatchesBy(level: SubscriptionBy): void {
    this.matches.subscriptionBy = level;
  }

  /** For a list that takes in matches of groups that it doesn't show yet. */
  followGroups(sportsGroupsIds: readonly number[]): void {
    this.matches.otherGroupsIds$.next(sportsGroupsIds);
  }

  setAddMatchFilter(filter: AddMatchFilter): void {
    this.matches.addMatchFilter = filter;
  }

  /** For the filter `addMatchByFilterFn`. */
  setAddMatchFilterFn(filterFn: (match: MatchApi2) => boolean): void {
    this.matches.addMatchFilterFn = filterFn;
  }

  setAddMarketFilter(type: AddMarketFilterType): void {
    this.markets.addMarketFilterType = type;
  }

  setupMatchesStartSource(source$: Observable<readonly MatchApi2[]>): void {
    this.matches.startSource$ = source$;
  }

  setupMarketsStartSource(source$: Observable<readonly MarketApi2[]>): void {
    this.markets.startSource$ = source$;
  }

  setupMatchStatsStartSource(source$: Observable<readonly MatchStatsApi2[]>): void {
    this.matchStats.startSource$ = source$;
  }

  /** Sets all three sources: the statistics of the live matches follow each package. The markets' names are kept. */
  setupFromPackages(packages$: Observable<FullPackageApi2>): void {
    this.setupMatchesStartSource(packages$.pipe(map(({ matches }) => matches)));
    this.setupMarketsStartSource(
      packages$.pipe(
        tap(({ marketsDesc }) => this.marketsNames.updateMarketsDesc(marketsDesc)),
        map(({ markets }) => markets),
      ),
    );
    this.setupStatisticsOf(packages$.pipe(map(({ matches }) => matches.filter(({ state }) => state.isLive))));
  }

  setupStatisticsOf(matches$: Observable<readonly MatchApi2[]>): void {
    const request = (ids: readonly string[]) => this.repository.getMatchesStatisticsByMatchesIds(ids, true);
    this.setupMatchStatsStartSource(
      matches$.pipe(
        mapPluck('id'),
        switchMap((ids) => request(ids).pipe(keepTryingUnlessRefused(this.refresh$))),
      ),
    );
  }

  /** May be called again, after other sources have been set. */
  init(): void {
    this.markets.init();
    this.matches.init();
    this.matchStats.init();
  }

  getMatchUpdate(matchId: string): Observable<MatchApi2> {
    return this.matches.getMatchUpdate(matchId);
  }

  getMarketUpdate(marketId: string): Observable<MarketApi2> {
    return this.markets.getMarketUpdate(marketId);
  }

  getMatchStatsUpdate(matchId: string): Observable<MatchStatsApi2> {
    return this.matchStats.getMatchStatsUpdate(matchId);
  }
}
