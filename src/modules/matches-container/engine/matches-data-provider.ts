/*
 * Gives a screen the same streams whether its records come from a storage or from loaders. The
 * choice is made once, when the provider is created, and each reading method follows it. With
 * loaders, the caller sets a configuration, then a source of matches or a package, and then calls
 * `restart`; after that a refresh of the offer restarts them with what was set last.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { filterDefined, filterNotEmpty, mapFilter } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { combineLatest, distinctUntilChanged, filter, map, Observable, of, switchMap } from 'rxjs';
import { MarketsApi2Loader } from '../loaders/markets-api2-loader';
import { MatchesApi2Loader } from '../loaders/matches-api2-loader';
import { MatchesCommon } from '../loaders/matches-common';
import { MatchesStatsApi2Loader } from '../loaders/matches-stats-api2-loader';
import { PrimaryColumnConfigApi2Loader } from '../loaders/primary-column-config-api2-loader';
import { DataStorage } from '../updaters/data-storage';
import { mapVisible } from '../updaters/updaters-pure-utils';
import { MatchesContainerConfig } from './matches-container-config';

/** The loaders of one list read the same package, one after the other; the next start asks for a new one. */
const PACKAGE_CACHE_TIME = 1000;

/**
 * Everything that a screen reads of its engine.
 * The records come from the screen's `DataStorage`; without one, four loaders follow a `MatchesContainerConfig`.
 */
@Injectable()
export class MatchesDataProvider {
  /**
   * Null both when nothing is provided and when an engine provides null on purpose; either way the
   * loaders take over.
   */
  private readonly storage = inject(DataStorage, { optional: true });
  private readonly common = inject(MatchesCommon);
  private readonly matches = inject(MatchesApi2Loader);
  private readonly markets = inject(MarketsApi2Loader);
  private readonly matchStats = inject(MatchesStatsApi2Loader);
  private readonly primaryColumns = inject(PrimaryColumnConfigApi2Loader);
  /**
   * Holds back refreshes of the offer until there is something to load.
   */
  private hasConfig = false;

  constructor() {
    if (!this.storage) {
      this.startLoaders();
    }
  }

  /** Whatever its state: also one that has ended, or isn't offered yet. */
  getFirstMatch(): Observable<MatchApi2> {
    const matches$ = this.storage?.matches$ ?? this.matches.getMatches();
    // An empty list has no first match and gives nothing, so a reader keeps the one it had.
    // `distinctUntilChanged` compares by reference: the same record at the head isn't repeated, a
    // replaced one is passed on.
    return matches$.pipe(
      map(([match]) => match),
      filterDefined(),
      distinctUntilChanged(),
    );
  }

  /** Matches that are live or have a market. */
  getMatches(): Observable<readonly MatchApi2[]> {
    const matches$ = this.storage?.matchesVisible$ ?? this.matches.getMatches().pipe(mapVisible());
    // A live match stays with a `marketsCount` of 0; one that hasn't started is left out until it
    // has at least 1.
    return matches$.pipe(mapFilter(({ state, marketsCount }) => state.isLive || marketsCount > 0));
  }

  getMarkets(): Observable<readonly MarketApi2[]> {
    return this.storage?.marketsVisible$ ?? this.markets.getMarkets().pipe(mapVisible());
  }

  isDataLoaded(): Observable<boolean> {
    // With a storage, both matches and markets must be there. With loaders the answer for the
    // matches is enough, and an empty array counts as loaded too.
    return this.storage
      ? combineLatest([this.storage.matchesSetuped$, this.storage.marketsSetuped$]).pipe(
          map(([matches, markets]) => matches && markets),
          distinctUntilChanged(),
        )
      : this.matches.getRawMatchesHttp().pipe(map(Array.isArray));
  }

  isMarketsLoaded(): Observable<boolean> {
    return this.storage?.marketsSetuped$ ?? this.markets.getRawMarketsHttp().pipe(map(Array.isArray));
  }

  /** Whether the engine has been told which markets the match has, and in which columns they stand. */
  areMarketsKnown(matchId: string): Observable<boolean> {
    const { storage } = this;
    // A storage may still be waiting for this one match while others are complete. The loaders
    // keep no such set, so this part is simply true for them.
    const isMatchAnswered$ = storage?.awaitedMatches$.pipe(map((ids) => !ids.has(matchId))) ?? of(true);
    // With a storage, the first set of columns counts, even an empty one. Before it this stream is
    // silent rather than false, and so is the result, because `combineLatest` waits for a value
    // from each part.
    const areColumnsKnown$ = storage?.primaryColumnConfigs$.pipe(map(() => true)) ?? this.primaryColumns.isLoaded$;
    return combineLatest([this.isMarketsLoaded(), isMatchAnswered$, areColumnsKnown$]).pipe(
      map((known) => known.every(Boolean)),
    );
  }

  matchesNotFound(): Observable<void> {
    // The storage's flag also turns false; only its true values are a failure to report.
    return this.storage
      ? this.storage.matchesNotFound$.pipe(
          filter(Boolean),
          map(() => undefined),
        )
      : this.matches.getMatchesHttpLoadError();
  }

  getPrimaryColumnsConfig(): Observable<readonly PrimaryColumn[]> {
    return this.storage?.primaryColumnConfigs$ ?? this.primaryColumns.getPrimaryColumnsConfig();
  }

  getMatchUpdateWs(matchId: string): Observable<MatchApi2> {
    // The right side is used only without a storage, since `getMatchUpdate` itself returns a
    // stream.
    return this.storage?.getMatchUpdate(matchId) ?? this.matches.getMatchWsPool().watch(matchId);
  }

  getMatchStatsUpdateWs(matchId: string): Observable<MatchStatsApi2> {
    return (
      this.storage?.getMatchStatsUpdate(matchId) ??
      this.matchStats.getMatchesStats().pipe(
        filterNotEmpty(),
        switchMap(() => this.matchStats.getMatchStatsFromWsPool(matchId)),
        filter((stats) => stats !== null),
      )
    );
  }

  getMarketUpdateWs(marketId: string): Observable<MarketApi2> {
    return this.storage?.getMarketUpdate(marketId) ?? this.markets.getMarketWsPool().watch(marketId);
  }

  setConfig(config: MatchesContainerConfig): void {
    this.common.setConfig(config);
    this.hasConfig = true;
  }

  setHttpSource(source$: Observable<readonly MatchApi2[]>): void {
    this.matches.setHttpSource(source$);
  }

  liveConferenceFullPackageMode(package$: Observable<FullPackageApi2>): void {
    // Wrapped anew at each call, replacing the package of an earlier configuration. The cache
    // spares a request for each loader that reads it.
    this.common.liveConferenceFullPackage$ = package$.pipe(cachedHttpResponse(PACKAGE_CACHE_TIME));
  }

  prematchesFullPackageMode(package$: Observable<FullPackageApi2>): void {
    this.common.prematchesViewFullPackage$ = package$.pipe(cachedHttpResponse(PACKAGE_CACHE_TIME));
  }

  restart(): void {
    this.common.restart();
  }

  /**
   * May be called from the constructor only: `inject` and `takeUntilDestroyed` without arguments
   * need an injection context and throw outside of one.
   */
  private startLoaders(): void {
    this.primaryColumns.loadPrimaryColumns();
    this.markets.loadMarkets();
    this.matchStats.loadMatchStats();
    this.matches.loadMatches();
    inject(OfferRefreshService)
      .offerRefresh$.pipe(
        filter(() => this.hasConfig),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.restart());
  }
}
