/*
 * Loads the component of the terms page on demand, into the `modal` outlet.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const acceptNewTermsRoutes: AppRoutes = [
  {
    path: 'accept-new-terms',
    outlet: 'modal',
    loadComponent: () => import('./accept-new-terms.component').then((m) => m.AcceptNewTermsComponent),
  },
];
