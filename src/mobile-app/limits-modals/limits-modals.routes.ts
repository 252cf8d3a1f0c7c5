import { AppRoutes } from '@modules/shared/routing/app-route';

export const limitsModalsRoutes: AppRoutes = [
  {
    path: 'parallel-limits-modal',
    outlet: 'modal',
    loadComponent: () => import('./parallel-limits-modal.component').then((m) => m.ParallelLimitsModalComponent),
  },
  {
    path: 'welcome-modal',
    outlet: 'modal',
    loadComponent: () => import('./welcome-modal.component').then((m) => m.WelcomeModalComponent),
  },
  {
    path: 'confirm-limits-modal',
    outlet: 'modal',
    loadComponent: () => import('./confirm-limits-modal.component').then((m) => m.ConfirmLimitsModalComponent),
  },
];
