import { inject, Injectable } from '@angular/core';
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
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  throttle,
  timer,
} from 'rxjs';
import { isRefusal, keepTrying } from '../api-repository/keep-trying';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';

/** Between the beginnings of two requests for the same list. */
const REQUEST_INTERVAL = 2000;
/** From an answer until the channels of its matches are open, also on a slow phone. */
export const CHANNELS_TIME = 3000;

/** What an answer tells of the records whose channels its list follows. */
interface WithMatches {
  readonly matches: readonly { readonly id: string }[];
}

/**
 * Loads what a list shows, and loads it again whenever it may be outdated. A failure ends the request alone:
 * while the list has an answer to its query, the request is repeated until there is a newer one.
 */
@Injectable()
export class Loader {
  private readonly offer = inject(OfferRefreshService);
  private readonly refresh$ = this.offer.refresh$;
  private readonly retried$ = new Subject<void>();
  private readonly hasFailed$ = new BehaviorSubject(false);
  private readonly hasOtherAnswer$ = new BehaviorSubject(false);
  private readonly hasAnswer$ = new BehaviorSubject(false);

  /** Whether the last request failed, and the list has no answer to its query. */
  readonly failed$: Observable<boolean> = this.hasFailed$.asObservable();
  /** From such a failure until there is an answer: the list may hold the answer to another query. */
  readonly isOutdated$: Observable<boolean> = this.hasOtherAnswer$.asObservable();

  /** Whether the list has an answer to its query, be it an empty one. */
  readonly answered$: Observable<boolean> = this.hasAnswer$.asObservable();

  /** When the request was sent that has brought the last answer, on the clock of `performance.now()`. */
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
    return this.load(request, query$, this.refresh$);
  }

  /**
   * As `follow`, for the content of an address: it goes with its address, and nothing stands there until that of the
   * next one has come.
   */
  followContent<Answer, Address>(
    request: (address: Address) => Observable<Answer>,
    address$: Observable<Address>,
  ): Observable<Answer | undefined> {
    return address$.pipe(
      switchMap((address) => this.follow(request, of(address)).pipe(startWith(undefined))),
      share({ connector: () => new ReplaySubject(1) }),
    );
  }

  /**
   * As `follow`, for answers that channels keep current from then on. Channels tell only changes, so the list is asked
   * for once more when the channels of new matches are open: something may have changed before.
   */
  followWithChannels<Answer extends WithMatches, Query = void>(
    request: (query: Query) => Observable<Answer>,
    query$: Observable<Query> = of(undefined as Query),
  ): Observable<Answer> {
    return this.load(request, query$, this.offer.offerRefresh$, ({ matches }) => matches.map(({ id }) => id));
  }

  /** Asks again. */
  retry(): void {
    this.hasFailed$.next(false);
    this.retried$.next();
  }

  private forgetFailure(): void {
    this.hasFailed$.next(false);
    this.hasOtherAnswer$.next(false);
  }

  private load<Answer, Query>(
    request: (query: Query) => Observable<Answer>,
    query$: Observable<Query>,
    refresh$: Observable<unknown>,
    channelsOf: (answer: Answer) => readonly string[] = () => [],
  ): Observable<Answer> {
    return defer(() => {
      let answered: { readonly query: Query } | undefined;
      const lacksAnswer = (query: Query) => !answered || !deepEqual(answered.query, query);
      const ask = (query: Query) =>
        defer(() => {
          const askedAt = performance.now();
          return request(query).pipe(
            tap(() => {
              answered = { query };
              this.askedAt = askedAt;
              this.hasAnswer$.next(true);
            }),
          );
        }).pipe(
          keepTrying(merge(this.refresh$, this.retried$), (error) => !lacksAnswer(query) && !isRefusal(error)),
          // Some requests never complete, and some have nothing to ask for and complete without an answer.
          tap({ next: () => this.forgetFailure(), complete: () => this.forgetFailure() }),
          catchError(() => {
            this.hasFailed$.next(lacksAnswer(query));
            this.hasOtherAnswer$.next(lacksAnswer(query));
            return EMPTY;
          }),
        );
      return query$.pipe(
        switchMap((query) => {
          // Asked again by itself, a list that has failed says so until there is an answer.
          this.hasFailed$.next(false);
          this.hasAnswer$.next(!lacksAnswer(query));
          const newChannels$ = new Subject<void>();
          let channels = new Set<string>();
          return this.repeat(() => ask(query), merge(refresh$, newChannels$.pipe(delay(CHANNELS_TIME)))).pipe(
            tap((answer) => {
              const former = channels;
              channels = new Set(channelsOf(answer));
              if ([...channels].some((channel) => !former.has(channel))) {
                newChannels$.next();
              }
            }),
          );
        }),
      );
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
    return merge(this.retried$, outdated$, of(undefined)).pipe(
      throttle(canAskAgain, { leading: true, trailing: true }),
      exhaustMap(() => {
        isAsking$.next(true);
        return ask().pipe(finalize(() => isAsking$.next(false)));
      }),
    );
  }
}
