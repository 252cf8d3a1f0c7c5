import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { debounceTime, filter, first, of, switchMap } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';

/** For the constructor of an area that has nothing to show to a visitor: who signs out there comes to the home page. */
export function leaveWhenSignedOut(): void {
  const navigation = inject(NavigationService);
  const router = inject(Router);
  const navigationSettled$ = router.events.pipe(
    first(
      (event) =>
        event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError,
    ),
  );
  const user = inject(UserQueries);
  user.isLoggedIn
    .pipe(
      // Who signs in over somebody else stays.
      debounceTime(0),
      // A terminal's user is still known while only the network is away.
      filter((isLoggedIn) => isLoggedIn === false && !user.userType),
      // Who is leaving already needs no other way.
      switchMap(() => (router.currentNavigation() ? navigationSettled$ : of(null))),
      takeUntilDestroyed(),
    )
    .subscribe(() => void navigation.navigateToHomeBelowSignIn());
}
