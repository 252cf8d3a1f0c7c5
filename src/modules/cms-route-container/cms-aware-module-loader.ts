/*
 * Joins two sources: the routes file of the editors and the app's own table, whose "cms-site"
 * route serves as the pattern for each added page.
 */
import { Injectable, inject } from '@angular/core';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { CmsRoute } from './cms-route';
import { CmsRouteGuard } from './cms-route.guard';
import { CmsRoutesFileService } from './cms-routes-file.service';

/** Puts the pages that editors have added to the content service in front of the app's own. */
@Injectable({ providedIn: 'root' })
export class CmsAwareModuleLoader {
  private readonly routesFile = inject(CmsRoutesFileService);

  async load(table: () => Promise<AppRoutes>): Promise<AppRoutes> {
    // Both are asked for at once, so the slower one alone sets the waiting time.
    const [cmsRoutes, routes] = await Promise.all([this.routesFile.getCmsRoutes(), table()]);
    const template = routes.find(({ path }) => path === 'cms-site');
    // The router takes the first match, so an added page wins over an own page with the same path.
    // Without a template the table is returned as it is.
    return template ? [...cmsRoutes.map((entry) => fillTemplate(template, entry)), ...routes] : routes;
  }
}

/**
 * The later spreads and fields replace those of the template. Its data is replaced as a whole, not
 * merged.
 */
function fillTemplate(template: AppRoute, { path, urlToFetch, withMainFrame, label, icon }: CmsRoute): AppRoute {
  return {
    ...template,
    ...guardEntry(CmsRouteGuard),
    path,
    data: { urlToFetch, withMainFrame, label: label ?? '', icon: icon ?? '' },
  };
}
