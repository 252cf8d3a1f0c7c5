import { inject } from '@angular/core';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import type { UserState } from '@modules/shared/user/user-state';
import { distinctUntilChanged, filter, Observable, of, shareReplay, startWith, Subject, switchMap } from 'rxjs';

/**
 * What the server answers about whoever is signed in at the moment, shared by all readers. Undefined until the answer
 * for them has come: nothing is left of the user before. Each value of `retried$` asks once more.
 *
 * With such an answer a provider's page takes stakes. So a machine that pays its money out has none: the voucher names
 * what was there when it began. Call this in an injection context.
 */
export function askForEachUser<Answer>(
  user: Pick<UserState, 'isLoggedIn' | 'isUserTypePlayer'>,
  request: () => Observable<Answer>,
  retried$ = new Subject<void>(),
): Observable<Answer | undefined> {
  const isPayingOut$ = inject(TERMINAL_MONEY)?.isPayingOut$ ?? of(false);
  const answer$ = retried$.pipe(
    startWith(undefined),
    switchMap(() => request().pipe(startWith(undefined))),
  );
  return user.isLoggedIn.pipe(
    // A machine's player is still known while only the network is away, and finds the open game as it was.
    filter((isLoggedIn) => isLoggedIn !== false || !user.isUserTypePlayer()),
    distinctUntilChanged(),
    switchMap(() => isPayingOut$),
    switchMap((isPayingOut) => (isPayingOut ? of(undefined) : answer$)),
    shareReplay(1),
  );
}
