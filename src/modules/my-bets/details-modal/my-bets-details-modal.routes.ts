import { AppRoutes } from '@modules/shared/routing/app-route';

const loadComponent = () => import('./my-bets-details-modal.component').then((m) => m.MyBetsDetailsModalComponent);

/** With two segments the last one names the bet. */
export const myBetsDetailsModalRoutes: AppRoutes = [
  { path: 'bet-detail/:id', outlet: 'modal', loadComponent },
  { path: 'bet-detail/:id/:id', outlet: 'modal', loadComponent },
];
