import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';

/** The panoramic view at its own address; it stands before everything else below "/br/". */
export const scenicViewRootRoutes: AppRoutes = [
  {
    path: 'br/visao-panoramica',
    ...guardSection(BreadcrumbsSubPageGuardService),
    data: { subPage: 'scenic-view' },
    loadChildren: () => import('./scenic-view.routes').then((m) => m.scenicViewRoutes),
  },
];
