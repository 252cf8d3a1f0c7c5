import { inject } from '@angular/core';
import { CanActivate, CanActivateChild, GuardResult, Router } from '@angular/router';

/** Opens pages that only one generation of the content service has; in editions with the other one they lead home. */
export abstract class BaseHeadlessGuard implements CanActivate, CanActivateChild {
  protected abstract readonly _canActivate: boolean;
  private readonly router = inject(Router);

  canActivate(): GuardResult {
    return this._canActivate || this.router.parseUrl('/');
  }

  canActivateChild(): GuardResult {
    return this.canActivate();
  }
}
