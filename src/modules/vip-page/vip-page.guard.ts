import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, Router, UrlTree } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';

/** Leads from the second address of the VIP club to the first where a brand has only that. */
@Injectable({ providedIn: 'root' })
export class VipPageGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  canActivate(): boolean | UrlTree {
    return !this.traits.hasSingleVipAddress || this.router.parseUrl('/br/vip');
  }

  canActivateChild(): boolean | UrlTree {
    return this.canActivate();
  }
}
