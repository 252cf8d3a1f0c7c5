import { Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, CanDeactivate } from '@angular/router';

/** Stands before the pages that explain the new terms: no dialog about them is to cover them. It refuses nobody. */
@Injectable({ providedIn: 'root' })
export class AcceptNewTermsGuard implements CanActivate, CanActivateChild, CanDeactivate<unknown> {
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
