/*
 * Puts the reports page at the empty path below wherever these routes are mounted, guarded through
 * guardSection and named for the breadcrumbs guard's sub-page data.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { DailyReportsPageComponent } from './daily-reports-page.component';

export const dailyReportsRoutes: AppRoutes = [
  {
    path: '',
    component: DailyReportsPageComponent,
    data: { subPage: 'daily-reports' },
    ...guardSection(BreadcrumbsSubPageGuardService),
  },
];
