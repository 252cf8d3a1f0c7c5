import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, CanDeactivate } from '@angular/router';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Keeps the question about the new terms away while the user is on a page that has to stay in reach. It refuses nobody. */
@Injectable({ providedIn: 'root' })
export class AcceptNewTermsGuard implements CanActivate, CanActivateChild, CanDeactivate<unknown> {
  private readonly authorization = inject(AuthorizationService);

  canActivate(): boolean {
    this.authorization.disableNewTermsModal();
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  canDeactivate(): boolean {
    this.authorization.enableNewTermsModal();
    return true;
  }
}
