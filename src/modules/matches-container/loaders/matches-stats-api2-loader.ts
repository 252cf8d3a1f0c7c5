/*
 * Joins two sources of statistics for live matches: answers to requests, which come in batches,
 * and socket messages, which come match by match. A restart clears the records and subscribes to
 * both sources afresh, and whatever they yield ends in take, which decides between the list and
 * the stream of the single match. The subjects in MatchesCommon replay nothing, so loadMatchStats
 * has to run before the first restart, and a match announced before that restart is missed.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import {
  EMPTY,
  filter,
  map,
  merge,
  mergeAll,
  mergeMap,
  Observable,
  startWith,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { collectLoaded, settleLoaded } from '../engine/engine-timers';
import { LiveRecords } from '../engine/live-records';
import { RecordStreams } from '../engine/record-streams';
import { MatchesCommon } from './matches-common';

/** After this time a match without statistics counts as one that has none. */
const STATISTICS_WAIT = 110;

/** Loads the statistics of the live matches that a list takes up, then follows their changes. */
@Injectable()
export class MatchesStatsApi2Loader {
  private readonly common = inject(MatchesCommon);
  private readonly repository = inject(MatchesRepository);
  private readonly websocket = inject(WebsocketRepository);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * A match already live on arrival comes through newMatch$, one that starts later through
   * matchBegan$. The state filter holds back the rest, so a coming match costs neither a request
   * nor a subscription.
   */
  private readonly liveMatch$ = merge(this.common.newMatch$, this.common.matchBegan$).pipe(
    filter(({ state }) => state.isLive),
  );
  private readonly records = new LiveRecords<MatchStatsApi2>(({ matchId }) => matchId, settleLoaded());
  private readonly changes = new RecentChanges<MatchStatsApi2>();

  /** Waits for the first restart. */
  loadMatchStats(): void {
    this.common
      .onRestart()
      .pipe(
        switchMap(() => {
          // Cleared before the new sources start: take would otherwise find the old ids and pass
          // fresh answers to the streams instead of putting them in the list. switchMap has by
          // then dropped the previous round's requests and socket subscriptions.
          this.records.replaceAll([]);
          return merge(this.requestForLiveMatches(), this.followLiveMatches());
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((stats) => this.take(stats));
    this.common.matchLeft$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((id) => this.records.remove(id));
  }

  getMatchesStats(): Observable<readonly MatchStatsApi2[]> {
    // The empty start lets a consumer that combines streams go on before any statistics are there.
    return this.records.list$.pipe(startWith([]));
  }

  getMatchStatsWsPool(): RecordStreams<MatchStatsApi2> {
    return this.records.streams;
  }

  /** null while none have come after a short wait. */
  getMatchStatsFromWsPool(matchId: string): Observable<MatchStatsApi2 | null> {
    const stats$ = this.records.streams.watch(matchId);
    // The first record stops the timer. Statistics after 40 ms give no null at all; statistics
    // after 200 ms give null at 110 ms and the record at 200 ms.
    const none$ = timer(STATISTICS_WAIT).pipe(
      takeUntil(stats$),
      map(() => null),
    );
    return merge(stats$, none$);
  }

  private requestForLiveMatches(): Observable<MatchStatsApi2> {
    // mergeMap leaves an earlier batch's request running when the next batch asks; mergeAll then
    // breaks the lists into single records, as take expects.
    return this.liveMatch$.pipe(
      collectLoaded(),
      mergeMap((matches) => this.requestUntold(matches)),
      mergeAll(),
    );
  }

  /** What the socket has told since the request left holds over the answer. */
  private requestUntold(matches: readonly MatchApi2[]): Observable<readonly MatchStatsApi2[]> {
    // Taken before the request goes out, so that messages during the wait count. Asked at 1000,
    // with a message for m:1 at 1200 and an answer for m:1 and m:2 at 1500, only m:2 passes; the
    // older m:1 would otherwise reach its followers last.
    const askedAt = performance.now();
    return this.request(matches).pipe(
      map((list) => {
        const changes = this.changes.since(askedAt);
        return list.filter(({ matchId }) => !changes.has(matchId));
      }),
    );
  }

  private request(matches: readonly MatchApi2[]): Observable<readonly MatchStatsApi2[]> {
    return matches.length === 1
      ? this.repository.getMatchStatistics(matches[0]!.id).pipe(
          catchToEmpty(),
          map((stats) => [stats]),
        )
      : this.repository.getMatchesStatistics(matches, true).pipe(catchToEmpty());
  }

  private followLiveMatches(): Observable<MatchStatsApi2> {
    // Read anew at each restart, so a changed disabledSocket takes effect with the next one. With
    // EMPTY the merged stream lives on the answers alone.
    return this.common.getConfig().disabledSocket
      ? EMPTY
      : this.liveMatch$.pipe(
          mergeMap(({ id }) => {
            // Compares ids so that one match's leaving ends its own subscription and no other.
            const left$ = this.common.matchLeft$.pipe(filter((leftId) => leftId === id));
            return this.websocket.matchStatsForMatch(id).pipe(
              tap((stats) => this.changes.add(id, stats)),
              takeUntil(left$),
            );
          }),
        );
  }

  /** The list keeps the first record of each match; a later one reaches those who follow the match. */
  private take(stats: MatchStatsApi2): void {
    if (this.records.has(stats.matchId)) {
      this.records.streams.next(stats.matchId, stats);
    } else {
      this.records.put(stats);
    }
  }
}
