/*
 * Holds the matches of a list, applies socket changes to them and tells other updaters who joined,
 * began or left. A change to a held match is merged into its record; a change to an unknown one
 * may lead to a request for the whole match, which then joins if it passes the filter. Closed
 * matches go through a waiting stage before they are removed. The list's settings have to be in
 * place before it starts, since start reads subscriptionBy to choose the sports groups to follow.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SocketMatchPartial } from '@modules/core/websocket-client/socket-match-partial';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { followEach } from '@modules/shared/helpers/follow-each';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, combineLatest, map, mergeMap, Observable, ReplaySubject, Subject, switchMap } from 'rxjs';
import { waitWhileClosed } from '../engine/closed-matches';
import { collectMissingMatches } from '../engine/engine-timers';
import { AddMatchFilter } from './add-match-filter.enum';
import { CommonUpdater } from './common-updater';
import { ListUpdater } from './list-updater';
import { SubscriptionBy } from './subscription-by.enum';
import { isSameMatchState } from './updaters-pure-utils';

/** Keeps the matches of one list live. */
@Injectable()
export class MatchesUpdater extends ListUpdater<MatchApi2, SocketMatchPartial> {
  private readonly repository = inject(MatchesRepository);
  private readonly websocket = inject(WebsocketRepository);

  subscriptionBy = SubscriptionBy.league;
  addMatchFilter?: AddMatchFilter;
  addMatchFilterFn?: (match: MatchApi2) => boolean;

  /** Sports groups to follow beside those of the listed matches. */
  readonly otherGroupsIds$ = new BehaviorSubject<readonly number[]>([]);

  private readonly newSource$ = new Subject<void>();
  private readonly groupsIds$ = new BehaviorSubject<readonly number[]>([]);
  private readonly missingMatch$ = new Subject<string>();
  private readonly closed$ = new Subject<string>();

  readonly matches$: Observable<readonly MatchApi2[]> = this.records.list$;
  /** The same without a pace, only when a match joins, leaves or begins: those whose channels are to be followed. */
  readonly followed$ = new ReplaySubject<readonly MatchApi2[]>(1);
  /** Each match that joined the list after its start. */
  readonly matchArive$ = new Subject<MatchApi2>();
  /** Each match of the list that has become a live one. */
  readonly matchBegan$ = new Subject<MatchApi2>();
  /** Matches that were live or have ended, and have left the list: what was last heard of them. */
  readonly matchesLeft$ = new Subject<readonly MatchApi2[]>();

  constructor() {
    // Of the change only marketsCount and state are taken here; the spread fills the rest of the
    // partial from the held match.
    super(
      ({ id }) => id,
      (match, { marketsCount, state }) => MatchApi2.mergeWithMatchPartial(match, { ...match, marketsCount, state }),
    );
    inject(CommonUpdater)
      .whileActive(
        combineLatest([this.groupsIds$, this.otherGroupsIds$]).pipe(
          map((lists) => lists.flat()),
          followEach((id) => this.websocket.matchesInSportsGroups([id])),
        ),
      )
      .pipe(takeUntilDestroyed())
      .subscribe((changes) => {
        // Noted before take, and even if take ignores it, because start receives the noted changes
        // and goes through them again.
        this.changes.add(changes.id, changes);
        this.take(changes);
      });
    this.newSource$
      .pipe(
        switchMap(() => this.loadMissing()),
        takeUntilDestroyed(),
      )
      .subscribe((matches) => this.add(matches));
    this.closed$.pipe(waitWhileClosed(this.records.streams), takeUntilDestroyed()).subscribe((id) => this.remove(id));
  }

  override init(): void {
    // The matches that would join the former list don't belong to the next one.
    this.groupsIds$.next([]);
    // Makes switchMap restart loadMissing, dropping the ids collected and the requests under way.
    // Otherwise a late answer for the former list would reach add. Before the first call nothing
    // listens to missingMatch$.
    this.newSource$.next();
    super.init();
  }

  matchHasIndex(id: string): boolean {
    return this.records.has(id);
  }

  getMatchUpdate(id: string): Observable<MatchApi2> {
    return this.records.streams.watch(id);
  }

  protected override start(matches: readonly MatchApi2[], changes: ReadonlyMap<string, SocketMatchPartial>): void {
    // Read before super.start, after which the records are those of the new list. If A and B were
    // live and the new list holds B and C, matchesLeft$ gets A.
    const live = [...this.records.values()].filter(({ state }) => state.isLive);
    super.start(matches, changes);
    this.groupsIds$.next(matches.map((match) => match[this.subscriptionBy].id));
    this.tellFollowed();
    this.matchesLeft$.next(live.filter(({ id }) => !this.records.has(id)));
    for (const { id, state } of this.records.values()) {
      // take reports a match only when it turns closed, so those that are closed from the start
      // have to be reported here.
      if (state.isClosed) {
        this.closed$.next(id);
      }
    }
    // Among them are matches that began after the answer.
    changes.forEach((change) => this.take(change));
  }

  private take(changes: SocketMatchPartial): void {
    const { id, state } = changes;
    const held = this.records.get(id);
    if (!held) {
      // A change carries too little to make a match of it, so its id is passed on and the whole
      // match is requested.
      if (this.canJoin(changes)) {
        this.missingMatch$.next(id);
      }
      return;
    }
    // A change that alters neither the count of markets nor a state flag puts nothing, which
    // spares the watchers an equal record.
    if (!isSameMatchState(changes, held)) {
      const match = MatchApi2.mergeWithMatchPartial(held, changes);
      this.records.put(match);
      if (state.isClosed && !held.state.isClosed) {
        this.closed$.next(id);
      }
      // The record is already put, as tellFollowed reads the records. followed$ speaks before
      // matchBegan$, so the statistics updater learns which channel to follow before it requests
      // the statistics. A match that stops being live changes followed$ alone.
      if (state.isLive !== held.state.isLive) {
        this.tellFollowed();
        if (state.isLive) {
          this.matchBegan$.next(match);
        }
      }
    }
  }

  private loadMissing(): Observable<readonly MatchApi2[]> {
    return this.missingMatch$.pipe(
      collectMissingMatches(),
      mergeMap((ids) => this.load(this.repository.getMatchesByIds(ids))),
    );
  }

  private canJoin({ state }: SocketMatchPartial): boolean {
    switch (this.addMatchFilter) {
      case AddMatchFilter.addMatchLive:
        return state.isLive && state.isVisible;
      case AddMatchFilter.addMatchPre:
        return state.isPre && state.isVisible;
      case AddMatchFilter.addMatchByFilterFn:
        // The function needs a whole match, so here it is enough that one is set; add runs it on
        // the loaded match.
        return !!this.addMatchFilterFn;
      default:
        return false;
    }
  }

  private add(matches: readonly MatchApi2[]): void {
    const filterFn = this.addMatchFilter === AddMatchFilter.addMatchByFilterFn ? this.addMatchFilterFn : undefined;
    // A match may have joined while its request was under way, and then it is skipped and not
    // announced again.
    const arrived = matches.filter(
      (match) => !this.records.has(match.id) && match.state.isVisible && (!filterFn || filterFn(match)),
    );
    // Records first, then followed$, then the arrivals: whoever hears of an arrival finds the
    // match in the list.
    arrived.forEach((match) => this.records.put(match));
    this.tellFollowed();
    arrived.forEach((match) => this.matchArive$.next(match));
  }

  /** The only match of a list is what its screen is about. */
  private remove(id: string): void {
    const match = this.records.get(id);
    // When two matches close in turn, the first is removed and the second stays, since the size is
    // then 1.
    if (match && this.records.size > 1) {
      this.records.remove(id);
      this.tellFollowed();
      this.matchesLeft$.next([match]);
    }
  }

  private tellFollowed(): void {
    // The copy keeps a list already given out from changing with the records.
    this.followed$.next([...this.records.values()]);
  }
}
