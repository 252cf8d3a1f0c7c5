/*
 * Opens the betslip settings as a dialog in the modal outlet, loading their code only when needed
 * and letting LoginRequiredGuard decide on entry.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { LoginRequiredGuard } from '@modules/shared/services/guards/login-required.guard';

export const betslipSettingsRoutes: AppRoutes = [
  {
    path: 'betslip-settings',
    outlet: 'modal',
    loadComponent: () => import('./betslip-settings.component').then((m) => m.BetslipSettingsComponent),
    ...guardEntry(LoginRequiredGuard),
  },
];
