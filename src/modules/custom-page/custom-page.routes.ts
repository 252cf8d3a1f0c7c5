import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { CustomPageComponent } from './custom-page.component';

export const customPageRoutes: AppRoutes = [
  {
    path: '',
    component: CustomPageComponent,
    data: { subPage: 'customPage', type: 'prematch' },
    ...guardSection(BreadcrumbsSubPageGuardService),
  },
];
