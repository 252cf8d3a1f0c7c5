/*
 * Opens the odds format dialog in the outlet "modal" and loads its code on demand.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const rateFormatRoutes: AppRoutes = [
  {
    path: 'rate-format-settings',
    outlet: 'modal',
    loadComponent: () => import('./rate-format-settings.component').then((m) => m.RateFormatSettingsComponent),
  },
];
