import { inject, Injectable } from '@angular/core';
import { CanMatch, Router, UrlTree } from '@angular/router';
import { map, Observable } from 'rxjs';
import { FailedNavigationService } from '../navigation/failed-navigation.service';

/**
 * Stands before the page of all addresses that no other route takes, and lets it open when nothing better is known.
 * It answers before the address counts as that of a page: menus and breadcrumb keep to the page where a user stays.
 */
@Injectable({ providedIn: 'root' })
export class UnknownAddressGuard implements CanMatch {
  private readonly router = inject(Router);
  private readonly failedNavigation = inject(FailedNavigationService);

  canMatch(): Observable<UrlTree | boolean> {
    const address = this.router.serializeUrl(this.router.currentNavigation()!.extractedUrl);
    const shownPage = this.router.parseUrl(this.router.url);
    return this.failedNavigation.findWayOn(address).pipe(map((wayOn) => wayOn || shownPage));
  }
}
