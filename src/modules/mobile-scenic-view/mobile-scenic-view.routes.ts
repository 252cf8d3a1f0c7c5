import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const mobileScenicViewRoutes: AppRoutes = [
  {
    path: ':id',
    data: { subPage: 'esport' },
    canMatch: [() => environment.api2Enabled],
    loadComponent: () => import('./mobile-scenic-view-v2.component').then((m) => m.MobileScenicViewV2Component),
  },
  ...pagePlaceholder(),
];
