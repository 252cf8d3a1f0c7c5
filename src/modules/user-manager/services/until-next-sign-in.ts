import { UserState } from '@modules/shared/user/user-state';
import { filter, MonoTypeOperatorFunction, skipWhile, takeUntil } from 'rxjs';

/**
 * For the answer to what the signed-in user has asked for: it is of no account once somebody has signed in after them.
 * One that comes while nobody is there still counts.
 */
export function untilNextSignIn<Answer>({ isLoggedIn }: UserState): MonoTypeOperatorFunction<Answer> {
  return takeUntil(
    isLoggedIn.pipe(
      skipWhile((isSignedIn) => isSignedIn !== false),
      filter(Boolean),
    ),
  );
}
