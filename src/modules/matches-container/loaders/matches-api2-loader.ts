/*
 * Holds the matches of one list: a restart requests them, the answer refills the records, and
 * socket changes are merged in after it. Control runs from `loadMatches` through `request` and
 * `start` to `take`, where a tag tells the two origins apart: an unknown match from HTTP is
 * admitted, one from the socket must pass the settings. Through the shared `MatchesCommon` it
 * announces matches that are new, begin or leave, and the markets loader requests markets for the
 * new ones. Outside the package modes, `setHttpSource` has to come before the first restart.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { CHANNELS_TIME } from '@modules/core/loading/loader';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import {
  BehaviorSubject,
  defer,
  EMPTY,
  from,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { waitWhileClosed } from '../engine/closed-matches';
import { settleLoaded } from '../engine/engine-timers';
import { LiveRecords } from '../engine/live-records';
import { MatchesContainerConfig } from '../engine/matches-container-config';
import { RecordStreams } from '../engine/record-streams';
import { isSameMatchState } from '../updaters/updaters-pure-utils';
import { MatchesCommon } from './matches-common';
import { SourceType } from './source-type.enum';
import { TaggedItem, withSourceType } from './with-source-type';

/** Loads the matches of a list, then follows their changes. */
@Injectable()
export class MatchesApi2Loader {
  private readonly common = inject(MatchesCommon);
  private readonly websocket = inject(WebsocketRepository);
  private readonly destroyRef = inject(DestroyRef);

  private readonly records = new LiveRecords<MatchApi2>(({ id }) => id, settleLoaded());
  private readonly rawMatchesHttp$ = new BehaviorSubject<readonly MatchApi2[] | null>(null);
  private readonly matchesHttpLoadError$ = new Subject<void>();
  private readonly closed$ = new Subject<string>();
  private readonly changes = new RecentChanges<MatchApi2>();
  /**
   * Empty until `setHttpSource` is called, so a request made before then completes without an
   * answer.
   */
  private httpSource$: Observable<readonly MatchApi2[]> = EMPTY;
  /**
   * Compared by identity: a new settings object counts as other settings even when its values are
   * equal.
   */
  private askedFor?: MatchesContainerConfig;
  /** Whether there has been an answer, also to other settings. */
  private isAnswered = false;

  /** Waits for the first restart. */
  loadMatches(): void {
    // A restart cancels a request under way, but the channels of the former answer stay open until
    // the next answer arrives, since only that moves the second switch on.
    this.common
      .onRestart()
      .pipe(
        switchMap(() => this.request()),
        switchMap((matches) => this.start(matches)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((item) => this.take(item));
    // An id enters when a held match turns closed. The match stays in the records until the id
    // comes out of `waitWhileClosed`.
    this.closed$
      .pipe(waitWhileClosed(this.records.streams), takeUntilDestroyed(this.destroyRef))
      .subscribe((id) => this.remove(id));
  }

  setHttpSource(source$: Observable<readonly MatchApi2[]>): void {
    // Read when a source is next chosen; a request that is already running keeps the one it has.
    this.httpSource$ = source$;
  }

  /** Also those that have closed, for a while. */
  getMatches(): Observable<readonly MatchApi2[]> {
    return this.records.list$.pipe(startWith([]));
  }

  getMatchWsPool(): RecordStreams<MatchApi2> {
    return this.records.streams;
  }

  /** The last answer to the present settings; null until it has come. */
  getRawMatchesHttp(): Observable<readonly MatchApi2[] | null> {
    return this.rawMatchesHttp$.asObservable();
  }

  getMatchesHttpLoadError(): Observable<void> {
    return this.matchesHttpLoadError$.asObservable();
  }

  /** After a failure the former answer holds on, until the request succeeds. */
  private request(): Observable<readonly MatchApi2[]> {
    const config = this.common.getConfig();
    if (config !== this.askedFor) {
      this.askedFor = config;
      this.rawMatchesHttp$.next(null);
    }
    // Deferred, so that a new subscription chooses the source anew from the present settings. The
    // error is announced before the next operator deals with it, and which operator that is gets
    // fixed when the request is built: retrying makes sense only once there is an answer to hold
    // on to.
    return defer(() => this.chooseSource()).pipe(
      tap({ error: () => this.matchesHttpLoadError$.next() }),
      this.isAnswered ? keepTrying(NEVER) : catchToEmpty(),
    );
  }

  private chooseSource(): Observable<readonly MatchApi2[]> {
    const config = this.common.getConfig();
    if (config.liveConferenceFullPackageMode || config.liveSingleFullPackageMode) {
      return this.common.liveConferenceFullPackage$.pipe(
        take(1),
        map(({ matches }) => matches),
      );
    }
    // This stream isn't limited to one package, unlike the one above. For the list itself, each
    // further package goes through `start` again, which empties and refills the records.
    return config.preMatchesViewFullPackageMode
      ? this.common.prematchesViewFullPackage$.pipe(map(({ matches }) => matches))
      : this.httpSource$;
  }

  private start(matches: readonly MatchApi2[]): Observable<TaggedItem<MatchApi2>> {
    this.isAnswered = true;
    this.rawMatchesHttp$.next(matches);
    // Emptied so that matches missing from the new answer go. Those in it then reach `take` as
    // unknown and are announced on `newMatch$` again, which is what makes the markets loader ask
    // for their markets after a restart.
    this.records.replaceAll([]);
    // The order counts: `merge` subscribes from first to last and `from` emits at once, so the
    // whole answer is recorded before the channels are followed. A socket message is thus judged
    // against a filled list, its limit included.
    return merge(
      from(matches).pipe(withSourceType(SourceType.http)),
      this.followSocket(matches).pipe(
        tap((match) => this.changes.add(match.id, match)),
        withSourceType(SourceType.socket),
      ),
      this.askForMissed().pipe(withSourceType(SourceType.http)),
    );
  }

  /** Channels tell changes only: what changed before those of chosen matches were open is asked for once they are. */
  private askForMissed(): Observable<MatchApi2> {
    const { disabledSocket, selectedMatchesIds } = this.common.getConfig();
    if (disabledSocket || !selectedMatchesIds?.length) {
      return EMPTY;
    }
    return timer(CHANNELS_TIME).pipe(
      switchMap(() => {
        // Taken just before the request, so that changes told while it is under way can be
        // recognised. If the request leaves at 100 ms and the socket tells of a match at 120 ms,
        // an answer at 150 ms is ignored for that match.
        const askedAt = performance.now();
        return this.chooseSource().pipe(
          mergeMap((matches) => {
            const changes = this.changes.since(askedAt);
            // Matches that aren't held are left out, so this second answer can refresh the list
            // but not add to it.
            return matches.filter(({ id }) => this.records.has(id) && !changes.has(id));
          }),
        );
      }),
      catchToEmpty(),
    );
  }

  private followSocket(matches: readonly MatchApi2[]): Observable<MatchApi2> {
    const { disabledSocket, singleMatchId, selectedLeaguesIds } = this.common.getConfig();
    if (disabledSocket) {
      return EMPTY;
    }
    // The channel is that of the whole league, so it tells of other matches too. `canAddMatch`
    // refuses those while `singleMatchId` is set.
    if (singleMatchId) {
      return matches[0] ? this.websocket.matchesInSportsGroup(matches[0].league.id) : EMPTY;
    }
    // Without chosen leagues, the sports followed are those of the matches in the answer.
    return selectedLeaguesIds?.length
      ? merge(...selectedLeaguesIds.map((id) => this.websocket.matchesInSportsGroup(id)))
      : this.websocket.matchesInDisciplines(pluck(pluck(matches, 'discipline'), 'id'));
  }

  private take({ payload: match, source }: TaggedItem<MatchApi2>): void {
    const held = this.records.get(match.id);
    // With the same match state only the match's own stream is told, and the list stays as it is.
    if (held && isSameMatchState(held, match)) {
      this.records.streams.next(match.id, match);
    } else if (held) {
      this.records.put(match);
      // `held` was read before the put, so it still has the former state and the change is noticed
      // once: open to closed starts the wait, closed to closed doesn't start another.
      if (match.state.isClosed && !held.state.isClosed) {
        this.closed$.next(match.id);
      }
      if (match.state.isLive && !held.state.isLive) {
        this.common.matchBegan$.next(match);
      }
    } else if (source === SourceType.http || this.canAddMatch(match)) {
      // Recorded before it is announced, so that a listener who reacts at once finds the match
      // already held.
      this.records.put(match);
      this.common.newMatch$.next(match);
    }
  }

  /**
   * Applies to socket matches only; an HTTP answer is taken in full, even beyond the limit.
   */
  private canAddMatch({ id, date, state }: MatchApi2): boolean {
    const config = this.common.getConfig();
    if (config.fromSocketOnlyUpdate || config.singleMatchId) {
      return false;
    }
    const { matchesDateTo, limit, selectedMatchesIds } = config;
    // All conditions must hold, and an unset one doesn't restrict. With a limit of 20, a match is
    // admitted while 19 are held and refused at 20. A match dated exactly `matchesDateTo` is
    // refused, and an empty array of selected ids admits none.
    return (
      (config.bypassMatchStateLiveFilter ||
        (config.isLive && state.isLive) ||
        (config.isPre && state.isPre) ||
        false) &&
      (!matchesDateTo || new Date(date) < matchesDateTo) &&
      (!limit || this.records.size < limit) &&
      (!selectedMatchesIds || selectedMatchesIds.includes(id))
    );
  }

  private remove(id: string): void {
    this.records.remove(id);
    this.common.matchLeft$.next(id);
  }
}
