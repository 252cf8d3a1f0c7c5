import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, EMPTY, map, mergeMap, Observable, startWith, switchMap, take, tap } from 'rxjs';
import { closeMarket } from '../engine/close-market';
import { collectLoaded, settleLoaded } from '../engine/engine-timers';
import { LiveRecords } from '../engine/live-records';
import { MarketsHttpSourceType } from '../engine/markets-http-source-type.enum';
import { RecordStreams } from '../engine/record-streams';
import { MatchesCommon } from './matches-common';

/** Loads the markets of the matches that a list takes up. They don't follow the socket. */
@Injectable()
export class MarketsApi2Loader {
  private readonly common = inject(MatchesCommon);
  private readonly matchesRepository = inject(MatchesRepository);
  private readonly marketsRepository = inject(MarketsRepository);
  private readonly destroyRef = inject(DestroyRef);

  private readonly records = new LiveRecords<MarketApi2>(({ id }) => id, settleLoaded());
  /** Those of the list before the last restart. Rows show them until their match has been loaded again. */
  private former: readonly MarketApi2[] = [];
  private readonly rawMarketsHttp$ = new BehaviorSubject<readonly MarketApi2[] | null>(null);

  /** Waits for the first restart. */
  loadMarkets(): void {
    this.common
      .onRestart()
      .pipe(
        switchMap(() => this.start()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((markets) => {
        this.rawMarketsHttp$.next(markets);
        markets.forEach((market) => this.take(market));
      });
    this.common.matchLeft$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((id) => this.removeOfMatch(id));
  }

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

  private start(): Observable<readonly MarketApi2[]> {
    this.rawMarketsHttp$.next(null);
    if (this.common.getConfig().disableLoadPrimaryMarkets) {
      return EMPTY;
    }
    if (this.records.size > 0) {
      this.former = [...this.records.values()];
    }
    this.records.replaceAll([]);
    return this.common.newMatch$.pipe(
      collectLoaded(),
      mergeMap((matches) =>
        this.request(matches).pipe(
          catchToEmpty(),
          tap((markets) => this.closeFormer(matches, markets)),
        ),
      ),
    );
  }

  private closeFormer(matches: readonly MatchApi2[], markets: readonly MarketApi2[]): void {
    const matchesIds = new Set(pluck(matches, 'id'));
    const marketsIds = new Set(pluck(markets, 'id'));
    this.former
      .filter(({ id, matchId }) => matchesIds.has(matchId) && !marketsIds.has(id))
      .forEach((market) => this.records.streams.tellLast(market.id, closeMarket(market)));
  }

  private request(matches: readonly MatchApi2[]): Observable<readonly MarketApi2[]> {
    const config = this.common.getConfig();
    if (config.disabledSocket) {
      return EMPTY;
    }
    if (config.liveConferenceFullPackageMode || config.liveSingleFullPackageMode) {
      return this.common.liveConferenceFullPackage$.pipe(
        take(1),
        map(({ markets }) => markets),
      );
    }
    if (config.preMatchesViewFullPackageMode) {
      return this.common.prematchesViewFullPackage$.pipe(map(({ markets }) => markets));
    }
    switch (config.marketsHttpSourceType) {
      case MarketsHttpSourceType.markets:
        return matches.length === 1
          ? this.marketsRepository.getMarketsForMatch(matches[0]!.id)
          : this.marketsRepository.getMarketsForMatches(matches);
      case MarketsHttpSourceType.primaryMarketsTop:
        return this.matchesRepository.getPrimaryMarketsForMatchesForTop(matches);
      default:
        return this.matchesRepository.getPrimaryMarketsForMatches(matches);
    }
  }

  /** The list keeps the first record of each market; a later one reaches those who follow the market. */
  private take(market: MarketApi2): void {
    if (this.records.has(market.id)) {
      this.records.streams.next(market.id, market);
    } else if (this.canAddMarket(market)) {
      this.records.put(market);
    }
  }

  private canAddMarket({ primaryColumn }: MarketApi2): boolean {
    return !!primaryColumn || !!this.common.getConfig().allowMarketsWithoutPrimaryColumnId;
  }

  private removeOfMatch(matchId: string): void {
    for (const market of this.records.values()) {
      if (market.matchId === matchId) {
        this.records.remove(market.id);
      }
    }
  }
}
