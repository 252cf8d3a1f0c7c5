import { Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, CanDeactivate } from '@angular/router';

/** Stands before the page that explains the limits: no dialog about them is to cover it. It refuses nobody. */
@Injectable({ providedIn: 'root' })
export class SetLimitsModalGuard implements CanActivate, CanActivateChild, CanDeactivate<unknown> {
  canActivate(): boolean {
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  canDeactivate(): boolean {
    return true;
  }
}
