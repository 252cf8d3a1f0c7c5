import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, Router, UrlTree } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';

/** One brand shows its VIP club under another address. */
@Injectable({ providedIn: 'root' })
export class VipPageGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly brand = inject(EnvironmentHelper).config.brand;

  canActivate(): boolean | UrlTree {
    return this.brand !== 'zozozozer' || this.router.parseUrl('/br/vip');
  }

  canActivateChild(): boolean | UrlTree {
    return this.canActivate();
  }
}
