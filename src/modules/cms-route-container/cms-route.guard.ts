import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, CanActivateChild, GuardResult, Router } from '@angular/router';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { UserInfo } from '@modules/shared/models/user-info';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, filter, map, merge, Observable, switchMap, take, timeout } from 'rxjs';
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
  private readonly user = inject(UserQueries);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    const path = route.url.at(-1)?.path;
    return this.getRoutes().pipe(
      map((routes) => this.helper.filterCmsItemsByCountryAndUserRestrictions(routes, this.getUser())),
      map((allowed) => allowed.some((entry) => entry.path === path) || this.router.parseUrl('/')),
    );
  }

  canActivateChild(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.canActivate(route);
  }

  /** The present file for the user's country; the one from the start of the app when that or the user isn't known. */
  private getRoutes(): Observable<readonly CmsRoute[]> {
    const { sliderInfoResponseSubject$, infoResponseSubject$ } = this.user;
    return merge(sliderInfoResponseSubject$, infoResponseSubject$).pipe(
      map(() => this.getUser()),
      filter(isFilled),
      switchMap(() => this.cms.cmsRoutes$),
      map(readCmsRoutes),
      timeout({ first: DECISION_LIMIT }),
      catchError(() => this.routesFile.getCmsRoutes()),
      take(1),
    );
  }

  /** A signed-in user has roles and bonuses, which not every answer tells. After a sign-out there is none that does. */
  private getUser(): UserInfo | null {
    const { sliderInfoResponseSubject$, infoResponseSubject$, isLoggedIn } = this.user;
    return sliderInfoResponseSubject$.value ?? (isLoggedIn.value === false ? infoResponseSubject$.value : null);
  }
}
