import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, CanActivateChild, GuardResult, Router } from '@angular/router';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, filter, map, Observable, switchMap, take, timeout } from 'rxjs';
import { CmsRoute, readCmsRoutes } from './cms-route';
import { CmsRoutesFileService } from './cms-routes-file.service';

const DECISION_LIMIT = 5000;

/** Opens a page that editors have added to those for whom they have added it; everybody else is led home. */
@Injectable({ providedIn: 'root' })
export class CmsRouteGuard implements CanActivate, CanActivateChild {
  private readonly router = inject(Router);
  private readonly cms = inject(CmsService);
  private readonly routesFile = inject(CmsRoutesFileService);
  private readonly helper = inject(HelperService);
  private readonly user$ = inject(AuthorizationService).sliderInfoResponseSubject$;

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    const path = route.url.at(-1)?.path;
    return this.getRoutes().pipe(
      map((routes) => this.helper.filterCmsItemsByCountryAndUserRestrictions(routes, this.user$.value)),
      map((allowed) => allowed.some((entry) => entry.path === path) || this.router.parseUrl('/')),
    );
  }

  canActivateChild(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.canActivate(route);
  }

  /** The present file for the user's country; the one from the start of the app when that or the user isn't known. */
  private getRoutes(): Observable<readonly CmsRoute[]> {
    return this.user$.pipe(
      filter(isFilled),
      switchMap(() => this.cms.cmsRoutes$),
      map(readCmsRoutes),
      timeout({ first: DECISION_LIMIT }),
      catchError(() => this.routesFile.getCmsRoutes()),
      take(1),
    );
  }
}
