import { Injectable } from '@angular/core';
import { CanActivate, CanActivateChild } from '@angular/router';

/** The loyalty points page is open to everybody. */
@Injectable({ providedIn: 'root' })
export class KrPointsGuard implements CanActivate, CanActivateChild {
  canActivate(): boolean {
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }
}
