import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';

/** The page of a match on a shop's machine, of the offer generation that the edition uses. */
export const singleMatchTerminalViewRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      environment.api2Enabled
        ? import('./match-details-terminal.component').then((m) => m.MatchDetailsTerminalComponent)
        : import('./single-match-terminal-view.component').then((m) => m.SingleMatchTerminalViewComponent),
  },
];
