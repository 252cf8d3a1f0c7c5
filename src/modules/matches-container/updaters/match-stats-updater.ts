import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { catchToEmpty, mapPluck } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { EMPTY, filter, map, mergeMap, Observable } from 'rxjs';
import { CommonUpdater } from './common-updater';
import { followEach } from './follow-each';
import { ListUpdater } from './list-updater';
import { MatchesUpdater } from './matches-updater';

/** Keeps the statistics of a list's live matches live. Without a start source the list has none. */
@Injectable()
export class MatchStatsUpdater extends ListUpdater<MatchStatsApi2> {
  readonly matchStats$: Observable<readonly MatchStatsApi2[]> = this.records.list$;

  constructor() {
    super(({ matchId }) => matchId);
    const repository = inject(MatchesRepository);
    const websocket = inject(WebsocketRepository);
    const matches = inject(MatchesUpdater);
    inject(CommonUpdater)
      .whileActive(
        matches.matches$.pipe(
          map((list) => list.filter((match) => this.hasStatistics(match))),
          mapPluck('id'),
          followEach((id) => websocket.matchStatsForMatch(id)),
        ),
      )
      .pipe(takeUntilDestroyed())
      .subscribe((stats) => {
        this.records.put(stats);
        this.records.markHeard(stats.matchId);
      });
    matches.matchArive$
      .pipe(
        filter((match) => this.hasStatistics(match)),
        mergeMap(({ id }) => repository.getMatchStatistics(id).pipe(catchToEmpty())),
        // What the socket has told meanwhile is newer.
        filter(({ matchId }) => !this.records.has(matchId)),
        takeUntilDestroyed(),
      )
      .subscribe((stats) => this.records.put(stats));
    matches.matchLeft$.pipe(takeUntilDestroyed()).subscribe((id) => this.records.remove(id));
  }

  getMatchStatsUpdate(matchId: string): Observable<MatchStatsApi2> {
    return this.records.streams.watch(matchId);
  }

  private hasStatistics({ state }: MatchApi2): boolean {
    return state.isLive && this.startSource$ !== EMPTY;
  }
}
