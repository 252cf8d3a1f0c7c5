import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  first,
  merge,
  Observable,
  Subject,
  takeUntil,
  throttle,
} from 'rxjs';
import type { BetslipCounts } from './betslip-my-bets-requests';

/**
 * How many bets the user has. There is one request at a time, and another for what has changed meanwhile: offers that move
 * all the time hold no answer up.
 */
export class BetCounts {
  private readonly user = inject(UserQueries);

  readonly betslipCountsCounter$ = new BehaviorSubject<BetslipCounts | undefined>(undefined);
  readonly haveCountsFailed$ = new BehaviorSubject(false);

  private readonly wanted$ = new Subject<void>();
  private readonly outdated$ = new Subject<void>();

  constructor(private readonly request: () => Observable<BetslipCounts>) {
    const isAsking$ = new BehaviorSubject(false);
    this.wanted$
      .pipe(
        filter(() => !!this.user.isLoggedIn.value),
        throttle(() => isAsking$.pipe(first((isAsking) => !isAsking)), { leading: true, trailing: true }),
        exhaustMap(() => {
          isAsking$.next(true);
          return this.ask().pipe(finalize(() => isAsking$.next(false)));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((counts) => this.betslipCountsCounter$.next(counts));
  }

  update(): void {
    this.wanted$.next();
  }

  /** The same for whoever can't use an answer that is on its way already: it may tell of before. */
  updateAnew(): void {
    this.outdated$.next();
    this.wanted$.next();
  }

  forget(): void {
    this.betslipCountsCounter$.next(undefined);
    this.haveCountsFailed$.next(false);
  }

  private ask(): Observable<BetslipCounts> {
    this.haveCountsFailed$.next(false);
    return this.request().pipe(
      catchError(() => {
        this.haveCountsFailed$.next(true);
        return EMPTY;
      }),
      takeUntil(merge(this.user.userGone$, this.outdated$)),
    );
  }
}
