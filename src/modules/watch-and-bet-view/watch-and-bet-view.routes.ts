import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const watchAndBetViewRoutes: AppRoutes = [
  {
    path: ':id',
    canMatch: [() => environment.api2Enabled],
    loadComponent: () => import('./watch-and-bet-view-v2.component').then((m) => m.WatchAndBetViewV2Component),
  },
  {
    path: ':id',
    loadComponent: () => import('./watch-and-bet-view.component').then((m) => m.WatchAndBetViewComponent),
  },
];
