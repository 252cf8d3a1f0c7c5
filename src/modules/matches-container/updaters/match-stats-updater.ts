/*
 * Merges pushed and requested statistics into one set of records keyed by match id. The matches
 * updater drives it: its followed matches decide which channels are wanted, an arrival or a
 * beginning triggers a request, and a departure removes the record. The public streams read from
 * those same records.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { followEach } from '@modules/shared/helpers/follow-each';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { EMPTY, filter, map, merge, mergeMap, Observable, switchMap, withLatestFrom } from 'rxjs';
import { CommonUpdater } from './common-updater';
import { ListUpdater } from './list-updater';
import { MatchesUpdater } from './matches-updater';

/** Keeps the statistics of a list's live matches live. Without a start source the list has none. */
@Injectable()
export class MatchStatsUpdater extends ListUpdater<MatchStatsApi2> {
  private readonly repository = inject(MatchesRepository);
  private readonly websocket = inject(WebsocketRepository);
  private readonly matches = inject(MatchesUpdater);
  private readonly common = inject(CommonUpdater);

  private readonly matchesIds$ = this.matches.followed$.pipe(
    map((list) => list.filter((match) => this.hasStatistics(match))),
    mapPluck('id'),
  );

  readonly matchStats$: Observable<readonly MatchStatsApi2[]> = this.records.list$;

  constructor() {
    // Statistics come whole, so a newer record replaces the held one instead of being merged with
    // it.
    super(
      ({ matchId }) => matchId,
      (_, stats) => stats,
    );
    this.common
      .whileActive(this.matchesIds$.pipe(followEach((id) => this.websocket.matchStatsForMatch(id))))
      .pipe(takeUntilDestroyed())
      .subscribe((stats) => {
        this.changes.add(stats.matchId, stats);
        this.records.put(stats);
      });
    merge(this.loadNew(), this.loadMissed())
      .pipe(takeUntilDestroyed())
      .subscribe((list) => this.add(list));
    this.matches.matchesLeft$
      .pipe(takeUntilDestroyed())
      .subscribe((matches) => matches.forEach(({ id }) => this.records.remove(id)));
  }

  getMatchStatsUpdate(matchId: string): Observable<MatchStatsApi2> {
    return this.records.streams.watch(matchId);
  }

  private loadNew(): Observable<readonly MatchStatsApi2[]> {
    // An arrival that isn't live yet is filtered out and gets its request later, through
    // matchBegan$. Requests for several matches run side by side, and each answer is wrapped in an
    // array so that add can take it.
    return merge(this.matches.matchArive$, this.matches.matchBegan$).pipe(
      filter((match) => this.hasStatistics(match)),
      mergeMap(({ id }) => this.load(this.repository.getMatchStatistics(id).pipe(map((stats) => [stats])))),
    );
  }

  /** After a loss of the statistics socket alone nobody asks for the whole list. */
  private loadMissed(): Observable<readonly MatchStatsApi2[]> {
    // The ids are those known at the moment of reopening. A second reopening drops the pending
    // request of the first.
    return this.common.whileActive(
      this.websocket.statisticsReopened$.pipe(
        withLatestFrom(this.matchesIds$),
        switchMap(([, ids]) => this.load(this.repository.getMatchesStatisticsByMatchesIds(ids, true))),
      ),
    );
  }

  private add(list: readonly MatchStatsApi2[]): void {
    for (const stats of list) {
      // A match can leave while its request is under way. Its late answer is dropped, or the
      // record would outlive the removal by matchesLeft$.
      if (this.matches.matchHasIndex(stats.matchId)) {
        this.records.put(stats);
      }
    }
  }

  private hasStatistics({ state }: MatchApi2): boolean {
    // Compared by identity with the shared constant of rxjs: another observable that completes
    // without a value still counts as a source.
    return state.isLive && this.startSource$ !== EMPTY;
  }
}
