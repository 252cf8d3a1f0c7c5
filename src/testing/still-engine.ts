import { Provider } from '@angular/core';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { RecordStreams } from '@modules/matches-container/engine/record-streams';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { BehaviorSubject, map, Observable } from 'rxjs';

/** An engine without a server: it holds the records that it is given, and tells of each new one. */
export class StillEngine {
  readonly areMarketsKnown$ = new BehaviorSubject(true);

  private readonly matches$ = new BehaviorSubject<ReadonlyMap<string, MatchApi2>>(new Map());
  private readonly markets$ = new BehaviorSubject<ReadonlyMap<string, MarketApi2>>(new Map());
  private readonly columns$ = new BehaviorSubject<readonly PrimaryColumn[]>([]);
  private readonly matchStreams = new RecordStreams<MatchApi2>();
  private readonly marketStreams = new RecordStreams<MarketApi2>();
  private readonly statsStreams = new RecordStreams<MatchStatsApi2>();

  setColumns(...columns: readonly PrimaryColumn[]): void {
    this.columns$.next(columns);
  }

  setMatch(match: MatchApi2): void {
    this.matches$.next(new Map(this.matches$.value).set(match.id, match));
    this.matchStreams.next(match.id, match);
  }

  setMarket(market: MarketApi2): void {
    this.markets$.next(new Map(this.markets$.value).set(market.id, market));
    this.marketStreams.next(market.id, market);
  }

  setStats(stats: MatchStatsApi2): void {
    this.statsStreams.next(stats.matchId, stats);
  }

  getMatches(): Observable<readonly MatchApi2[]> {
    return this.matches$.pipe(map((matches) => [...matches.values()]));
  }

  getMarkets(): Observable<readonly MarketApi2[]> {
    return this.markets$.pipe(map((markets) => [...markets.values()]));
  }

  /** Which it has from the beginning, unless `areMarketsKnown$` says otherwise. */
  areMarketsKnown(): Observable<boolean> {
    return this.areMarketsKnown$;
  }

  getPrimaryColumnsConfig(): Observable<readonly PrimaryColumn[]> {
    return this.columns$;
  }

  getMatchUpdateWs(matchId: string): Observable<MatchApi2> {
    return this.matchStreams.watch(matchId);
  }

  getMarketUpdateWs(marketId: string): Observable<MarketApi2> {
    return this.marketStreams.watch(marketId);
  }

  getMatchStatsUpdateWs(matchId: string): Observable<MatchStatsApi2> {
    return this.statsStreams.watch(matchId);
  }
}

/** In place of the providers of an engine. */
export function provideStillEngine(): Provider[] {
  return [MatchesDataSelectors, StillEngine, { provide: MatchesDataProvider, useExisting: StillEngine }];
}
