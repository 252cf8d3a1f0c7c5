import { AppRoutes } from '@modules/shared/routing/app-route';

export const matchDetailsModalRoutes: AppRoutes = [
  {
    path: 'confirm-open-match-in-browser',
    outlet: 'modal',
    loadComponent: () =>
      import('./widgets/match-open-in-browser-confirm.component').then((m) => m.MatchOpenInBrowserConfirmComponent),
  },
];
