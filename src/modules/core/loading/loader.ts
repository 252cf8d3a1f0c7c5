import { inject, Injectable } from '@angular/core';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import {
  BehaviorSubject,
  catchError,
  defer,
  delay,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  forkJoin,
  merge,
  Observable,
  of,
  ReplaySubject,
  share,
  Subject,
  switchMap,
  take,
  tap,
  throttle,
  timer,
} from 'rxjs';

/** Between the beginnings of two requests for the same list. */
const REQUEST_INTERVAL = 2000;
/** From an answer until the channels of its matches are open, also on a slow phone. */
const CHANNELS_TIME = 3000;

/** Loads what a list shows, and loads it again whenever it may be outdated. A failure ends the request alone. */
@Injectable()
export class Loader {
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly retried$ = new Subject<void>();
  private readonly answered$ = new Subject<void>();
  private readonly hasFailed$ = new BehaviorSubject(false);
  private readonly hasOtherAnswer$ = new BehaviorSubject(false);

  /** Whether the last request failed, and the list has no answer to its query. */
  readonly failed$: Observable<boolean> = this.hasFailed$.asObservable();
  /** From such a failure until a request succeeds: the list may hold the answer to another query. */
  readonly isOutdated$: Observable<boolean> = this.hasOtherAnswer$.asObservable();

  /** When the request left whose answer came last, on the clock of `performance.now()`. */
  askedAt = Infinity;

  /**
   * The answers, shared by all that follow from them. A new query asks at once, in place of the one before:
   *
   *     packages.follow(() => repository.getLiveConferenceFullPackage());
   *     packages.follow((filters) => this.request(leagueId, filters), this.filters$);
   */
  follow<Answer, Query = void>(
    request: (query: Query) => Observable<Answer>,
    query$: Observable<Query> = of(undefined as Query),
  ): Observable<Answer> {
    return this.load(request, query$, EMPTY);
  }

  /**
   * As `follow`, for answers that channels keep current from then on. Channels tell changes only: what changed
   * before they were open is asked for once they are.
   */
  followWithChannels<Answer, Query = void>(
    request: (query: Query) => Observable<Answer>,
    query$: Observable<Query> = of(undefined as Query),
  ): Observable<Answer> {
    return this.load(request, query$, this.answered$.pipe(take(1), delay(CHANNELS_TIME)));
  }

  /** Asks again. */
  retry(): void {
    this.hasFailed$.next(false);
    this.retried$.next();
  }

  private load<Answer, Query>(
    request: (query: Query) => Observable<Answer>,
    query$: Observable<Query>,
    outdated$: Observable<unknown>,
  ): Observable<Answer> {
    return defer(() => {
      let answered: { readonly query: Query } | undefined;
      const ask = (query: Query) => {
        const askedAt = performance.now();
        this.hasFailed$.next(false);
        return defer(() => request(query)).pipe(
          tap({
            next: () => {
              answered = { query };
              this.askedAt = askedAt;
              this.answered$.next();
            },
            complete: () => this.hasOtherAnswer$.next(false),
          }),
          catchError(() => {
            const lacksAnswer = !answered || !deepEqual(answered.query, query);
            this.hasFailed$.next(lacksAnswer);
            this.hasOtherAnswer$.next(lacksAnswer);
            return EMPTY;
          }),
        );
      };
      return query$.pipe(switchMap((query) => this.repeat(() => ask(query), outdated$)));
    }).pipe(share({ connector: () => new ReplaySubject(1) }));
  }

  /** Asks now and for each signal: one request at a time, and never later than the last signal. */
  private repeat<Answer>(ask: () => Observable<Answer>, outdated$: Observable<unknown>): Observable<Answer> {
    const isAsking$ = new BehaviorSubject(false);
    const canAskAgain = () =>
      forkJoin([
        timer(REQUEST_INTERVAL),
        isAsking$.pipe(
          filter((asking) => !asking),
          take(1),
        ),
      ]);
    return merge(this.refresh$, this.retried$, outdated$, of(undefined)).pipe(
      throttle(canAskAgain, { leading: true, trailing: true }),
      exhaustMap(() => {
        isAsking$.next(true);
        return ask().pipe(finalize(() => isAsking$.next(false)));
      }),
    );
  }
}
