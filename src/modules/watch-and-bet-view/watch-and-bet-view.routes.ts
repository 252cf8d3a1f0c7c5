import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const watchAndBetViewRoutes: AppRoutes = [
  {
    path: ':id',
    canMatch: [() => environment.api2Enabled],
    loadComponent: () => import('./watch-and-bet-view-v2.component').then((m) => m.WatchAndBetViewV2Component),
  },
  ...pagePlaceholder(),
];
