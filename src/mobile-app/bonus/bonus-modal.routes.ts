/*
 * Loads the bonus dialog on demand for its path in the modal outlet.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const bonusModalRoutes: AppRoutes = [
  {
    path: 'bonus',
    outlet: 'modal',
    loadComponent: () => import('./bonus-modal.component').then((m) => m.BonusModalComponent),
  },
];
