/*
 * Puts the loyalty points page at the empty path below wherever these routes are mounted, and
 * spreads the result of guardEntry into the route beside its breadcrumb data.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { KrPointsPageComponent } from './kr-points-page.component';

export const krPointsPageRoutes: AppRoutes = [
  {
    path: '',
    component: KrPointsPageComponent,
    data: { subPage: 'kr-points', breadcrumbVisible: false, hideBreadcrumb: true },
    ...guardEntry(BreadcrumbsSubPageGuardService),
  },
];
