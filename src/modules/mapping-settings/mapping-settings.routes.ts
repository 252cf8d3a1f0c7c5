import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { MappingSettingsComponent } from './mapping-settings.component';

export const mappingSettingsRoutes: AppRoutes = [
  {
    path: '',
    component: MappingSettingsComponent,
    data: { subPage: 'mapping-settings' },
    ...guardSection(BreadcrumbsSubPageGuardService),
  },
];
