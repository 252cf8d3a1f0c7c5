import { AppRoutes } from '@modules/shared/routing/app-route';

/** The home page with the pools beside it. No address of the app leads here until bets on them can be placed. */
export const jackpotHomeRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('@modules/home/home.component').then((m) => m.HomeComponent),
  },
  ...['jackpots', 'rápida', 'aleatório'].map((path) => ({
    path,
    loadChildren: () => import('@modules/jackpot-jackpot/jackpot-jackpot.routes').then((m) => m.jackpotJackpotRoutes),
  })),
];
