import { Injectable } from '@angular/core';
import { CanActivate, CanActivateChild } from '@angular/router';

/** Stands before every page that editors have added. It lets everybody through. */
@Injectable({ providedIn: 'root' })
export class CmsRouteGuard implements CanActivate, CanActivateChild {
  canActivate(): boolean {
    return true;
  }

  canActivateChild(): boolean {
    return true;
  }
}
