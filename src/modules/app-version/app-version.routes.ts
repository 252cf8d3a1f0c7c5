import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { AppVersionComponent } from './app-version.component';

export const appVersionRoutes: AppRoutes = [
  {
    path: '',
    component: AppVersionComponent,
    ...guardEntry(BreadcrumbsSubPageGuardService),
    data: { subPage: 'mobile-app' },
  },
];
