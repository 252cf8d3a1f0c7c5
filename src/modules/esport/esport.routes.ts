import { Type } from '@angular/core';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { oldAddress } from '@modules/shared/routing/old-address';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { EsportLeagueComponent } from './esport-league.component';
import { EsportSportsGroupsListComponent } from './esport-sports-groups-list.component';
import { EsportComponent } from './esport.component';
import { EsportGuard } from './esport.guard';
import { Vo4RouteHolderComponent } from './vo4-route-holder.component';

const data = { subPage: 'esport' };

const level = (path: string, component: Type<unknown>): AppRoute => ({ path, pathMatch: 'full', data, component });
const matchPage: AppRoute = {
  path: ':text/:text/:text/:text/--/:no/:no/:no/:id',
  data: { ...data, preload: true },
  loadChildren: () =>
    import('@modules/single-match-view/single-match-view.routes').then((m) => m.singleMatchViewRoutes),
};

/** From the games down to a match. No level has a label: the links of a level begin at the section's own address. */
const tree: AppRoutes = [
  level('', EsportSportsGroupsListComponent),
  level(':text/--/:id', EsportSportsGroupsListComponent),
  oldAddress(':id/:text'),
  level(':text/:text/--/:no/:id', EsportSportsGroupsListComponent),
  oldAddress(':no/:id/:text/:text'),
  level(':text/:text/:text/--/:no/:no/:id', EsportLeagueComponent),
  oldAddress(':no/:no/:id/:text/:text/:text'),
  matchPage,
  oldAddress(':no/:no/:no/:id/:text/:text/:text/:text'),
];

/** The first match wins. */
const pages: AppRoutes = [
  {
    path: 'multiple--',
    label: 'Selecionar esportes',
    data,
    loadChildren: () =>
      import('@modules/selected-sports-view/selected-sports-view.routes').then((m) => m.selectedSportsViewRoutes),
  },
  { path: 'esportes-selecionados', pathMatch: 'full', redirectTo: 'multiple--' },
  {
    path: 'liga-selecionada',
    label: 'liga-de-esport-selecionada',
    data,
    children: [
      {
        path: ':id',
        pathMatch: 'full',
        data: { ...data, componentTag: 'el-sb-esports-selected-league' },
        component: Vo4RouteHolderComponent,
      },
    ],
  },
  { path: 'selected-league', redirectTo: 'liga-selecionada' },
  { path: '', component: EsportComponent, data, children: tree },
];

export const esportRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    ...guardSection(BreadcrumbsSubPageGuardService, EsportGuard),
    children: pages,
  },
];
