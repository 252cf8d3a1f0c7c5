/*
 * Adds the market sheet to the modal outlet, loading its component when the path is opened.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const marketSelectModalRoutes: AppRoutes = [
  {
    path: 'market-select-modal',
    outlet: 'modal',
    loadComponent: () =>
      import('./market-select/market-select-modal.component').then((m) => m.MarketSelectModalComponent),
  },
];
