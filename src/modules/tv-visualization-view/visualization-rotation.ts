/*
 * Drives the rotation by two kinds of turns: a steady timer, and the end of the match on show.
 * Each turn takes the next id from the current round; when the round has none, a new list is
 * requested, and its first answer begins the next round. Later answers to the same request only
 * refresh `matches`, which decides who may still be shown.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Loader } from '@modules/core/loading/loader';
import { MatchesListOptions } from '@modules/matches-list/matches-list-options';
import { MatchesListStore } from '@modules/matches-list/matches-list.store';
import { Match } from '@modules/shared/models/match';
import { findAnimatedMatches } from '@modules/tv-shared/animated-matches';
import { EMPTY, filter, ignoreElements, map, merge, Observable, Subject, switchMap, tap, timer } from 'rxjs';
import { TvVisualizationSource } from './tv-visualization-source.enum';
import { VisualizationRounds } from './visualization-rounds';
import { VisualizationSettings } from './visualization-settings';

const { ALL, SPORT, TOP } = TvVisualizationSource;
const TOP_MATCHES: MatchesListOptions = { isLive: true, top: true, limit: 20 };
/** In milliseconds: nobody is there to ask again. */
const RETRY_TIME = 60_000;

/** Shows one live match after another that has an animation. */
@Injectable()
export class VisualizationRotation {
  private readonly store = inject(MatchesListStore);
  private readonly loader = inject(Loader);
  private readonly matchesService = inject(MatchesService);

  private readonly matches = signal<readonly Match[]>([]);
  private readonly animatedIds = computed(() => findAnimatedMatches(this.matches()).map(({ id }) => id));
  private readonly shownId = signal<Match['id'] | undefined>(undefined);

  /** The match on show, as it stands now. */
  readonly match = toSignal(
    toObservable(this.shownId).pipe(
      switchMap((id) => (id === undefined ? EMPTY : this.matchesService.getMatchSubject(id))),
    ),
  );
  /** All live matches of its sport. */
  readonly currentSportMatches = computed(() => {
    // Only the loaded list is searched: during a round of top matches, these are the ones of that
    // sport among them.
    const sportId = this.match()?.sportsGroups[0]?.id;
    return this.matches().filter(
      ({ isLive, isVisible, sportsGroups: [sport] }) => isLive && isVisible && sport?.id === sportId,
    );
  });
  /**
   * Tells an id once when the match on show no longer counts as animated. If the next one has
   * ended too, its different id is told in turn.
   */
  private readonly endedId$ = toObservable(
    computed(() => {
      const match = this.match();
      return match && findAnimatedMatches([match]).length === 0 ? match.id : undefined;
    }),
  ).pipe(filter((id) => id !== undefined));

  /** Goes on as long as it is followed, and tells when there is no match to show. */
  run({ sports, period, startFrom }: VisualizationSettings): Observable<void> {
    const rounds = new VisualizationRounds(startFrom);
    const requests$ = new Subject<TvVisualizationSource>();
    const nothingLeft$ = new Subject<void>();

    const showNext = () => {
      const id = rounds.take((id) => this.animatedIds().includes(id));
      if (id === undefined) {
        // The configured sports are asked for at the end of each round, even after one of top
        // matches, so they return as soon as they have animations.
        requests$.next(sports.length > 0 ? SPORT : ALL);
      } else {
        this.shownId.set(id);
      }
    };
    const beginRound = (source: TvVisualizationSource) => {
      if (rounds.begin(source, this.animatedIds())) {
        showNext();
      } else if (source === SPORT) {
        // An empty answer for the sports leads to the top matches; only if these are empty too
        // does `nothingLeft$` tell.
        requests$.next(TOP);
      } else {
        nothingLeft$.next();
      }
    };
    const answers$ = requests$.pipe(
      switchMap((source) =>
        this.store.load(source === TOP ? TOP_MATCHES : { isLive: true, sportsGroupsId: sports }).pipe(
          map((matches, index) => {
            this.matches.set(matches);
            // Only the first answer may begin a round, or each live update would cut the current
            // one short.
            return index === 0;
          }),
          filter(Boolean),
          tap(() => beginRound(source)),
        ),
      ),
    );
    // An ended match doesn't reset the timer: with a period of 60 s and an end at 50 s, the next
    // match has 10 s until the following turn.
    const turns$ = merge(timer(0, period), this.endedId$).pipe(tap(showNext));
    return merge(nothingLeft$, merge(answers$, this.retryFailed(), turns$).pipe(ignoreElements()));
  }

  private retryFailed(): Observable<unknown> {
    return this.loader.failed$.pipe(
      switchMap((hasFailed) => (hasFailed ? timer(RETRY_TIME) : EMPTY)),
      tap(() => this.loader.retry()),
    );
  }
}
