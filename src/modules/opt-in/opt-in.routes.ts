/*
 * Registers the opt-in dialog in the modal outlet.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const optInRoutes: AppRoutes = [
  {
    path: 'opt-in-notification',
    outlet: 'modal',
    // Its code is loaded only when the dialog is first opened.
    loadComponent: () => import('./modal-opt-in.component').then((m) => m.ModalOptInComponent),
  },
];
