/*
 * Leads from the sports to the matches of one and on to the outcomes of a match. The same set of
 * pages is built twice, for virtual sports below their own path and for the others, and the data
 * of each route tells its component which kind it shows.
 */
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { ResultsCenterComponent } from './results-center.component';
import { ResultsMatchesComponent } from './results-matches.component';
import { ResultsSelectionsComponent } from './results-selections.component';
import { ResultsSportsGroupsComponent } from './results-sports-groups.component';

const regular = { subPage: 'results-center' };
const virtual = { subPage: 'virtual', type: 'virtual' };

const SELECTIONS = ':groupId/:matchId/:sportsGroupName/:matchName';

/**
 * An address with '--' shows the matches among virtual sports, while among the others it redirects
 * to the address without it.
 */
const pages = (data: AppRoute['data'], withSeparator: AppRoute): AppRoutes => [
  { path: '', pathMatch: 'full', data, component: ResultsSportsGroupsComponent },
  { path: ':id/:sportsGroupName', data, component: ResultsMatchesComponent },
  { path: ':id/--/:sportsGroupName', ...withSeparator },
  // The breadcrumb writes the addresses of all its entries alike.
  { path: ':groupId/:matchId/--/:sportsGroupName/:matchName', redirectTo: SELECTIONS },
  { path: SELECTIONS, data, component: ResultsSelectionsComponent },
];

/**
 * The router takes the first route that fits, so 'virtual' has to stand before the regular pages:
 * 'virtual/5/--/futebol' would also fit the four parameters of SELECTIONS, with 'virtual' as
 * groupId.
 */
export const resultCenterRoutes: AppRoutes = [
  {
    path: '',
    component: ResultsCenterComponent,
    data: { ...regular, itemsPerPage: 20 },
    ...guardSection(BreadcrumbsSubPageGuardService),
    children: [
      {
        path: 'virtual',
        label: 'Virtual',
        children: pages(virtual, { data: virtual, component: ResultsMatchesComponent }),
      },
      ...pages(regular, { pathMatch: 'full', redirectTo: ':id/:sportsGroupName' }),
    ],
  },
];
