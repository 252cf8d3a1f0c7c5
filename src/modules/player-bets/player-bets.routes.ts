/*
 * Shows the page with all bets behind the breadcrumbs guard, with or without one further segment
 * in the address.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { PlayerBetsRootComponent } from './player-bets-root.component';

/**
 * Shared by both routes, so the sub-page is the same at either address.
 */
const data = { subPage: 'player-bets' };

export const playerBetsRoutes: AppRoutes = [
  {
    path: '',
    component: PlayerBetsRootComponent,
    ...guardSection(BreadcrumbsSubPageGuardService),
    data,
    // One further segment shows the same page.
    children: [{ path: ':id', data, children: [] }],
  },
];
