/*
 * Keeps the markets of the matches that the matches loader holds: it requests them for new
 * matches, merges in what the socket tells and drops them when their match leaves. `loadMarkets`
 * sets up three subscriptions: the present match ids, which prune the records, the socket
 * channels, and the restarts, which begin the loading anew. Answers and socket messages both end
 * in `take`, which decides whether the list changes or only the market's own stream. Socket
 * changes are also noted aside, so that a slow answer can't overwrite a newer state.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { followEach } from '@modules/shared/helpers/follow-each';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, EMPTY, map, mergeMap, NEVER, Observable, startWith, switchMap, take, tap } from 'rxjs';
import { closeMarket } from '../engine/close-market';
import { collectLoaded, settleLoaded } from '../engine/engine-timers';
import { LiveRecords } from '../engine/live-records';
import { MarketsHttpSourceType } from '../engine/markets-http-source-type.enum';
import { RecordStreams } from '../engine/record-streams';
import { CommonUpdater } from '../updaters/common-updater';
import { MatchesApi2Loader } from './matches-api2-loader';
import { MatchesCommon } from './matches-common';

/** Loads the markets of the matches that a list takes up, then follows their changes. */
@Injectable()
export class MarketsApi2Loader {
  private readonly common = inject(MatchesCommon);
  private readonly matches = inject(MatchesApi2Loader);
  private readonly updater = inject(CommonUpdater);
  private readonly websocket = inject(WebsocketRepository);
  private readonly matchesRepository = inject(MatchesRepository);
  private readonly marketsRepository = inject(MarketsRepository);
  private readonly destroyRef = inject(DestroyRef);

  private readonly records = new LiveRecords<MarketApi2>(({ id }) => id, settleLoaded());
  private readonly changes = new RecentChanges<MarketApi2>();
  /**
   * Replaced as a whole when the list of matches changes, not altered in place.
   */
  private matchesIds: ReadonlySet<string> = new Set();
  private readonly rawMarketsHttp$ = new BehaviorSubject<readonly MarketApi2[] | null>(null);

  constructor() {
    // The predicate reads the field at each call, so it goes by the present matches and not by the
    // empty set of the start. What `keepFor` returns is run on destroy.
    this.destroyRef.onDestroy(inject(MarketsGlobalRequester).keepFor((id) => this.matchesIds.has(id)));
  }

  /** Waits for the first restart. */
  loadMarkets(): void {
    const matchesIds$ = this.matches.getMatches().pipe(mapPluck('id'));
    matchesIds$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((ids) => this.keepOfMatches(ids));
    // A list opens the channels of its matches before it asks for their markets, so that no change is missed.
    this.updater
      .whileActive(
        matchesIds$.pipe(
          map((ids) => (this.isFollowing() ? ids : [])),
          followEach((id) => this.websocket.marketsForMatch(id)),
        ),
      )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((market) => {
        // Noted even when `take` then drops the market. One that first arrives invisible isn't
        // recorded, but the note lets `takeAnswer` prefer it to an older, visible version in the
        // answer, and so it stays out.
        this.changes.add(market.id, market);
        this.take(market);
      });
    // A restart switches away from the former run and thereby cancels its open requests.
    this.common
      .onRestart()
      .pipe(
        switchMap(() => this.loadOfNewMatches()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((markets) => this.rawMarketsHttp$.next(markets));
  }

  /** Also those that have closed. */
  getMarkets(): Observable<readonly MarketApi2[]> {
    return this.records.list$.pipe(startWith([]));
  }

  getMarketWsPool(): RecordStreams<MarketApi2> {
    return this.records.streams;
  }

  /** The last answer; null while they are loaded again. */
  getRawMarketsHttp(): Observable<readonly MarketApi2[] | null> {
    return this.rawMarketsHttp$.asObservable();
  }

  /**
   * Governs the channels and the requests alike: with either flag set no channel is opened,
   * nothing is requested and the raw answer stays null.
   */
  private isFollowing(): boolean {
    const { disabledSocket, disableLoadPrimaryMarkets } = this.common.getConfig();
    return !disabledSocket && !disableLoadPrimaryMarkets;
  }

  private loadOfNewMatches(): Observable<readonly MarketApi2[]> {
    this.rawMarketsHttp$.next(null);
    if (!this.isFollowing()) {
      return EMPTY;
    }
    // Taken once for the restart, not for each request, so a change that came before a match's own
    // request still holds over its answer. Batches run side by side, since `mergeMap` doesn't
    // cancel an earlier one when more matches come.
    const restartedAt = performance.now();
    return this.common.newMatch$.pipe(
      collectLoaded(),
      mergeMap((matches) =>
        this.request(matches).pipe(
          keepTrying(NEVER),
          tap((markets) => this.takeAnswer(pluck(matches, 'id'), markets, this.changes.since(restartedAt))),
        ),
      ),
    );
  }

  private request(matches: readonly MatchApi2[]): Observable<readonly MarketApi2[]> {
    const config = this.common.getConfig();
    // The package flags go before the source type. A package isn't cut down to `matches`, so the
    // answer can hold markets of other matches too.
    if (config.liveConferenceFullPackageMode || config.liveSingleFullPackageMode) {
      return this.common.liveConferenceFullPackage$.pipe(
        take(1),
        map(({ markets }) => markets),
      );
    }
    if (config.preMatchesViewFullPackageMode) {
      // Without a `take(1)` as above: each later package is applied as a further answer for the
      // same batch of matches.
      return this.common.prematchesViewFullPackage$.pipe(map(({ markets }) => markets));
    }
    switch (config.marketsHttpSourceType) {
      case MarketsHttpSourceType.markets:
        return matches.length === 1
          ? this.marketsRepository.getMarketsForMatch(matches[0]!.id)
          : this.marketsRepository.getMarketsForMatches(matches);
      case MarketsHttpSourceType.primaryMarketsTop:
        return this.matchesRepository
          .getPrimaryMarketsWithDescForMatchesForTop(matches, true)
          .pipe(map(([markets]) => markets));
      default:
        return this.matchesRepository.getPrimaryMarketsForMatchesIds(pluck(matches, 'id'), true);
    }
  }

  /** What the socket has told meanwhile holds over the answer. A market that neither knows any more has closed. */
  private takeAnswer(
    matchesIds: readonly string[],
    markets: readonly MarketApi2[],
    changes: ReadonlyMap<string, MarketApi2>,
  ): void {
    // Say the batch is one match with the markets a, b and c held, the answer brings a, and the
    // socket has told of b since the restart. Then c is removed, b stays as the socket left it,
    // and a is taken from the answer, or from the socket if it changed there too.
    const answered = new Set(pluck(markets, 'id'));
    this.removeWhere(({ id, matchId }) => matchesIds.includes(matchId) && !answered.has(id) && !changes.has(id));
    markets.forEach((market) => this.take(changes.get(market.id) ?? market));
  }

  /** The list changes only when a market comes or goes: who shows its odds follows the market itself. */
  private take(market: MarketApi2): void {
    const held = this.records.get(market.id);
    // A held market that turns invisible is put again, not removed, so the records keep it until
    // `removeWhere` takes it out. An unknown one that `canAddMarket` refuses is dropped without a
    // word.
    if (held ? held.state.isVisible !== market.state.isVisible : this.canAddMarket(market)) {
      this.records.put(market);
    } else if (held) {
      this.records.streams.next(market.id, market);
    }
  }

  /**
   * Asked only for markets that aren't held yet. A held one goes on being updated even if it would
   * no longer pass.
   */
  private canAddMarket({ primaryColumn, state }: MarketApi2): boolean {
    return state.isVisible && (!!primaryColumn || !!this.common.getConfig().allowMarketsWithoutPrimaryColumnId);
  }

  private keepOfMatches(matchesIds: readonly string[]): void {
    // Set before the removal, whose predicate reads this field. An empty list of ids clears all
    // markets.
    this.matchesIds = new Set(matchesIds);
    this.removeWhere(({ matchId }) => !this.matchesIds.has(matchId));
  }

  private removeWhere(isGone: (market: MarketApi2) => boolean): void {
    for (const market of [...this.records.values()].filter(isGone)) {
      this.records.remove(market.id);
      // The record goes first, then those who still follow the market get its closed form as the
      // last message, so they aren't left with the odds they had.
      this.records.streams.tellLast(market.id, closeMarket(market));
    }
  }
}
