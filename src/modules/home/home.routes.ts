import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { aliasRoutes } from './alias.routes';
import { HomeComponent } from './home.component';
import { pageRoutes } from './page.routes';

/** Everything below "/br/". */
export const HomeRoutes: AppRoutes = [
  {
    path: '',
    children: [
      {
        path: '',
        component: HomeComponent,
        ...guardSection(BreadcrumbsSubPageGuardService),
        data: { topNavSportsVisible: true },
      },
      {
        path: 'share-bet/:shareBetUUID',
        component: HomeComponent,
        ...guardSection(BreadcrumbsSubPageGuardService),
        data: { topNavSportsVisible: true, breadcrumbVisible: false },
      },
    ],
  },
  ...pageRoutes,
  ...aliasRoutes,
];
