import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, CanActivateChild } from '@angular/router';
import { PageService } from '../page/page.service';

/** Refuses nobody: it tells `PageService` which section the route belongs to. */
@Injectable({ providedIn: 'root' })
export class BreadcrumbsSubPageGuardService implements CanActivate, CanActivateChild {
  private readonly pageService = inject(PageService);

  canActivate(route: ActivatedRouteSnapshot): boolean {
    this.pageService.subPage = route.data['subPage'];
    return true;
  }

  canActivateChild(route: ActivatedRouteSnapshot): boolean {
    return this.canActivate(route);
  }
}
