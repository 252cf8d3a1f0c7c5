/*
 * Opens the update bar in the modal outlet, loading its code on demand.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

/**
 * The path has to equal the one that AppVersionModalService puts into the queue.
 */
export const appVersionModalRoutes: AppRoutes = [
  {
    path: 'app-update-modal',
    outlet: 'modal',
    loadComponent: () => import('./app-update-modal.component').then((m) => m.AppUpdateModalComponent),
  },
];
