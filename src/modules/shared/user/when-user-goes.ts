import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserQueries } from '@modules/shared/user/user-queries';

/**
 * For the constructor of a service or a screen that keeps something of the signed-in user. `forget` runs at a sign-out,
 * at the end of the session, and when somebody else signs in over the user.
 */
export function whenUserGoes(forget: () => void): void {
  inject(UserQueries)
    .userGone$.pipe(takeUntilDestroyed())
    .subscribe(() => forget());
}
