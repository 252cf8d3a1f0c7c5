import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, CanDeactivate } from '@angular/router';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Stands before the page that explains the limits: no dialog about them is to cover it. It refuses nobody. */
@Injectable({ providedIn: 'root' })
export class SetLimitsModalGuard implements CanActivate, CanActivateChild, CanDeactivate<unknown> {
  private readonly dialog = inject(AuthorizationService).setLimitsModalManagement;

  canActivate(): boolean {
    this.dialog.suspend();
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  canDeactivate(): boolean {
    this.dialog.unsuspend();
    return true;
  }
}
