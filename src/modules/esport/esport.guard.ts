import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { getSignInDialog } from '@modules/shared/services/navigation/sign-in-address';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { combineLatest, filter, map, switchMap, take } from 'rxjs';

/** Refuses nobody. In the United Kingdom only verified users may watch streams, and this tells the others. */
@Injectable({ providedIn: 'root' })
export class EsportGuard implements CanActivate, CanActivateChild {
  private readonly config = inject(EnvironmentHelper).config;
  private readonly authorization = inject(AuthorizationService);
  private readonly redirectionQueue = inject(RedirectionQueueService);

  canActivate(): boolean {
    if (this.config.brand === 'korvanocom') {
      this.remind();
    }
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  /** Once it is known who the user is. */
  private remind(): void {
    const { sessionChecked$, isLoggedIn, userFromUk$ } = this.authorization;
    sessionChecked$
      .pipe(
        filter(Boolean),
        take(1),
        switchMap(() => combineLatest([isLoggedIn, userFromUk$]).pipe(take(1))),
        filter(([, isFromUk]) => isFromUk),
        map(([isSignedIn]) => isSignedIn),
      )
      .subscribe((isSignedIn) => {
        if (!isSignedIn) {
          this.redirectionQueue.addToQueue(getSignInDialog(this.config), 'modal');
        } else if (!this.authorization.userVerified) {
          this.redirectionQueue.addToQueue('restricted-streams', 'modal');
        }
      });
  }
}
