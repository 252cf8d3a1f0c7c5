import type { UserState } from '@modules/shared/user/user-state';
import { distinctUntilChanged, filter, Observable, shareReplay, startWith, Subject, switchMap } from 'rxjs';

/**
 * What the server answers about whoever is signed in at the moment, shared by all readers. Undefined until the answer
 * for them has come: nothing is left of the user before. Each value of `retried$` asks once more.
 */
export function askForEachUser<Answer>(
  user: Pick<UserState, 'isLoggedIn' | 'isUserTypePlayer'>,
  request: () => Observable<Answer>,
  retried$ = new Subject<void>(),
): Observable<Answer | undefined> {
  return user.isLoggedIn.pipe(
    // A machine's player is still known while only the network is away, and finds the open game as it was.
    filter((isLoggedIn) => isLoggedIn !== false || !user.isUserTypePlayer()),
    distinctUntilChanged(),
    switchMap(() => retried$.pipe(startWith(undefined))),
    switchMap(() => request().pipe(startWith(undefined))),
    shareReplay(1),
  );
}
