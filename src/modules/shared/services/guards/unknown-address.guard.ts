import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot, UrlTree } from '@angular/router';
import { Observable } from 'rxjs';
import { FailedNavigationService } from '../navigation/failed-navigation.service';

/** Stands before the page of all addresses that no other route takes, and opens it when nothing better is known. */
@Injectable({ providedIn: 'root' })
export class UnknownAddressGuard implements CanActivate {
  private readonly failedNavigation = inject(FailedNavigationService);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<UrlTree | boolean> {
    return this.failedNavigation.findWayOn(url);
  }
}
