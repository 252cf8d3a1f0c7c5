import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { getSignInDialog } from '@modules/shared/services/navigation/sign-in-address';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, switchMap, take } from 'rxjs';

/** Refuses nobody. In the United Kingdom only verified users may watch streams, and this tells the others. */
@Injectable({ providedIn: 'root' })
export class EsportGuard implements CanActivate, CanActivateChild {
  private readonly config = inject(EnvironmentHelper).config;
  private readonly user = inject(UserQueries);
  private readonly redirectionQueue = inject(RedirectionQueueService);

  canActivate(): boolean {
    if (this.config.traits.verifiesUkViewers) {
      const { infoResponseSubject$, userFromUk$ } = this.user;
      infoResponseSubject$
        .pipe(
          filter((info) => !!info),
          take(1),
          switchMap(() => userFromUk$.pipe(take(1))),
          filter(Boolean),
        )
        .subscribe(() => this.remind());
    }
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  private remind(): void {
    if (!this.user.isLoggedIn.value) {
      this.redirectionQueue.addToQueue(getSignInDialog(this.config), 'modal');
    } else if (!this.user.userVerified) {
      this.redirectionQueue.addToQueue('restricted-streams', 'modal');
    }
  }
}
