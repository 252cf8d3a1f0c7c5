/*
 * Leads to the choice of a mode or straight to one of two games, all inside one guarded frame.
 * Both games use the same component and differ only in their route data. Where the free game is
 * off, the guard of the empty path returns a parsed address instead of true, and the router goes
 * to the game for money.
 */
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { BetOnActionGameComponent } from './bet-on-action-game.component';
import { BetOnActionModeComponent } from './bet-on-action-mode.component';
import { BetOnActionComponent } from './bet-on-action.component';

/**
 * Shared by several routes, so the free game spreads it into a new object before adding `isFree`,
 * which the game component reads.
 */
const data = { subPageParent: 'bet-on-action', subPage: 'bet-on-action' };

export const betOnActionRoutes: AppRoutes = [
  {
    path: '',
    component: BetOnActionComponent,
    ...guardSection(BreadcrumbsSubPageGuardService),
    data,
    children: [
      {
        path: '',
        pathMatch: 'full',
        label: '',
        component: BetOnActionModeComponent,
        // Without a free game there is nothing to choose.
        canActivate: [
          () =>
            !!inject(EnvironmentHelper).environment.betOnActionFreeToPlayEnabled ||
            inject(Router).parseUrl('/br/bet-on-action/real'),
        ],
        data,
      },
      { path: 'real', label: 'Real', component: BetOnActionGameComponent, data },
      {
        path: 'free-to-play',
        label: 'Free to play',
        component: BetOnActionGameComponent,
        data: { ...data, isFree: true },
      },
    ],
  },
];
