import { Injectable, inject } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchSocket } from '@modules/shared/models/match-socket';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { NEVER, Observable, merge } from 'rxjs';
import { MatchStatsWebsocketClient } from './match-stats-websocket-client.service';
import { SocketMarketPartial } from './socket-market-partial';
import { SocketMatchPartial } from './socket-match-partial';
import { WebsocketChannels } from './websocket-channels.service';
import { WebsocketClient } from './websocket-client.service';

/**
 * The live changes of the offer. There is no first value: load the records, then apply the changes.
 * The streams never fail; they pause while a socket is away.
 */
@Injectable({ providedIn: 'root' })
export class WebsocketRepository {
  private readonly channels = inject(WebsocketChannels);
  /** Keeps the matches of no disciplines from ending. */
  private readonly fakeMatchChannel$: Observable<MatchSocket> = NEVER;

  private readonly offerSocket = inject(WebsocketClient).getSocket();
  /** Each end of the offer socket, and each attempt that failed. */
  readonly closed$: Observable<void> = this.offerSocket.closed$.asObservable();
  /** After each loss or slow opening of the offer socket, once its channels are there. What changed meanwhile was missed. */
  readonly reopened$: Observable<void> = this.offerSocket.reopened$.asObservable();
  /** As `reopened$`, for the socket of the statistics. */
  readonly statisticsReopened$: Observable<void> = inject(MatchStatsWebsocketClient)
    .getSocket()
    .reopened$.asObservable();

  get isOpen(): boolean {
    return this.offerSocket.isOpen;
  }

  matchesInSportsGroup(sportsGroupId: number): Observable<MatchSocket> {
    return this.channels.matchesChannel(sportsGroupId);
  }

  /** A repeated id counts once. */
  matchesInSportsGroups(sportsGroupsIds: readonly number[]): Observable<SocketMatchPartial> {
    return merge(...unique(sportsGroupsIds).map((id) => this.channels.matchesPartialChannel(id)));
  }

  /** A repeated id counts once. Never ends. */
  matchesInDisciplines(disciplinesIds: readonly number[]): Observable<MatchSocket> {
    return merge(...unique(disciplinesIds).map((id) => this.matchesInSportsGroup(id)), this.fakeMatchChannel$);
  }

  marketsForMatch(matchId: string): Observable<MarketApi2> {
    return this.channels.marketsChannel(matchId);
  }

  marketsPartialForMatch(matchId: string): Observable<SocketMarketPartial> {
    return this.channels.marketsPartialChannel(matchId);
  }

  marketsForMatches(matchesIds: readonly string[]): Observable<MarketApi2> {
    return merge(...matchesIds.map((id) => this.marketsForMatch(id)));
  }

  matchStatsForMatch(matchId: string): Observable<MatchStatsApi2> {
    return this.channels.matchesStatsChannel(matchId);
  }

  matchStatsForMatches(matchesIds: readonly string[]): Observable<MatchStatsApi2> {
    return merge(...matchesIds.map((id) => this.matchStatsForMatch(id)));
  }

  /** Without a parent: the disciplines. */
  sportsGroupsByParentId(parentId: number | null): Observable<SportsGroupWithCountApi2> {
    return this.channels.sportsGroupChannel(parentId);
  }

  sportsGroupsByParentsIds(parentsIds: readonly (number | null)[]): Observable<SportsGroupWithCountApi2> {
    return merge(...parentsIds.map((id) => this.sportsGroupsByParentId(id)));
  }
}

/** Matches of one discipline all name it. */
function unique(ids: readonly number[]): number[] {
  return [...new Set(ids)];
}
