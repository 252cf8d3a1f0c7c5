import { Injectable, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getCmsAppType } from '@modules/core/device/misc';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { catchError, firstValueFrom, map, of, timeout } from 'rxjs';
import { fromFetch } from 'rxjs/fetch';
import { CmsRoute, readCmsRoutes } from './cms-route';
import { CmsRouteGuard } from './cms-route.guard';

/** The app starts without the editors' pages when their file takes longer. */
const ROUTES_FILE_LIMIT = 5000;

/** Puts the pages that editors have added to the content service in front of the app's own. */
@Injectable({ providedIn: 'root' })
export class CmsAwareModuleLoader {
  private readonly helper = inject(EnvironmentHelper);
  private cmsRoutes?: Promise<readonly CmsRoute[]>;

  async load(table: () => Promise<AppRoutes>): Promise<AppRoutes> {
    if (!this.hasCmsRoutes()) {
      return table();
    }
    const [cmsRoutes, routes] = await Promise.all([this.getCmsRoutes(), table()]);
    const template = routes.find(({ path }) => path === 'cms-site');
    return template ? [...cmsRoutes.map((entry) => fillTemplate(template, entry)), ...routes] : routes;
  }

  /** The routes file's entries; it is read once for the life of the page, and counts as empty when that fails. */
  getCmsRoutes(): Promise<readonly CmsRoute[]> {
    this.cmsRoutes ??= firstValueFrom(
      fromFetch(this.getRoutesFileAddress(), { selector: (answer) => (answer.ok ? answer.json() : of([])) }).pipe(
        timeout(ROUTES_FILE_LIMIT),
        map(readCmsRoutes),
        catchError(() => of([])),
      ),
    );
    return this.cmsRoutes;
  }

  private hasCmsRoutes(): boolean {
    const { environment, config } = this.helper;
    return !environment.cmsHeadlessApiEnabled && config.app !== 'web' && config.app !== 'terminal';
  }

  private getRoutesFileAddress(): string {
    const { environment, config } = this.helper;
    const folder = `${this.helper.resolveCmsApi()}${config.locale}/${environment.cms.jsonPath}`;
    return `${folder}/${getCmsAppType(config)}-cms-routes.json`;
  }
}

function fillTemplate(template: AppRoute, { path, urlToFetch, withMainFrame, label, icon }: CmsRoute): AppRoute {
  return {
    ...template,
    ...guardEntry(CmsRouteGuard),
    path,
    data: { urlToFetch, withMainFrame, label: label ?? '', icon: icon ?? '' },
  };
}
