/*
 * Serves one page at the empty path and asks RequiredUpdateGuard before the user leaves it, which
 * refuses while the app is blocked unless the target is a page that offers the update.
 */
import { mapToCanDeactivate } from '@angular/router';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { AppVersionComponent } from './app-version.component';
import { RequiredUpdateGuard } from './required-update.guard';

export const appVersionRoutes: AppRoutes = [
  {
    path: '',
    component: AppVersionComponent,
    ...guardEntry(BreadcrumbsSubPageGuardService),
    canDeactivate: mapToCanDeactivate([RequiredUpdateGuard]),
    data: { subPage: 'mobile-app' },
  },
];
