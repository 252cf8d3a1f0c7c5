import { inject, Injectable } from '@angular/core';
import { Data, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { findLastActivatedRouteChild } from '@store/router/find-last-activated-route-child';
import { BehaviorSubject, map, Observable, of, switchMap } from 'rxjs';

/** Pages that need the whole width ask here for a layout without side columns, and give them back when they end. */
@Injectable({ providedIn: 'root' })
export class MainSiteContainerService {
  private readonly router = inject(Router);
  private readonly environment = inject(EnvironmentHelper).environment;

  readonly hideColumns = new BehaviorSubject(false);

  doHideColumns(): void {
    this.hideColumns.next(true);
  }

  doShowColumns(): void {
    this.hideColumns.next(false);
  }

  /** With the headless content service a route can settle it, by having `hideColumnsOnHeadless` in its data at all. */
  getHideColumnObservable(): Observable<boolean> {
    if (!this.environment.cmsHeadlessApiEnabled) {
      return this.hideColumns.asObservable();
    }
    return this.getRouteData().pipe(
      switchMap((data) => ('hideColumnsOnHeadless' in data ? of(true) : this.hideColumns)),
    );
  }

  getHideBreadcrumb(): Observable<boolean> {
    return this.getRouteData().pipe(map(({ hideBreadcrumb }) => hideBreadcrumb === true));
  }

  /** The data of each page that opens from now on. */
  private getRouteData(): Observable<Data> {
    return this.router.events.pipe(
      filterNavigationEnd,
      map(() => findLastActivatedRouteChild(this.router.routerState.root).snapshot.data),
    );
  }
}
