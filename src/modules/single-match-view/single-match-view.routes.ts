import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';

/** The page of a match, of the offer generation that the edition uses. */
export const singleMatchViewRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    data: { preload: environment.api2Enabled },
    canMatch: [() => environment.api2Enabled],
    loadComponent: () => import('@modules/match-details/match-details.component').then((m) => m.MatchDetailsComponent),
  },
  {
    path: '',
    pathMatch: 'full',
    data: { preload: !environment.api2Enabled },
    loadComponent: () => import('./single-match-view.component').then((m) => m.SingleMatchViewComponent),
  },
];
