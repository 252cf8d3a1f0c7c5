/*
 * Maps addresses to pages by their depth: the sports, a sport, a region, a league, a match. An
 * address has its texts first, then `--`, then one id per level, of which the last is the page's
 * own. Addresses in the older order, ids before texts, go through `oldAddress`. All of them sit
 * below one guarded parent.
 */
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { oldAddress } from '@modules/shared/routing/old-address';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { PreMatchesListComponent } from './pre-matches-list.component';
import { SportsGroupsListOverrideComponent } from './sports-groups-list-override.component';

const data = { subPage: 'pre-matches' };
const levelData = { ...data, type: 'prematch' };
/**
 * The full match matters for the empty path, which as a prefix would fit every address. Where a
 * name repeats, the last segment wins: `futebol/brasil/--/1/45` gives the id 45.
 */
const level = (path: string): AppRoute => ({
  path,
  pathMatch: 'full',
  data: levelData,
  component: SportsGroupsListOverrideComponent,
});

/** The offer before the matches begin on a shop's machine: the tree of sports, its leagues and their matches. */
export const preMatchesTerminalRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    ...guardSection(BreadcrumbsSubPageGuardService),
    children: [
      level(''),
      level(':text/--/:id'),
      oldAddress(':id/:text'),
      level(':text/:text/--/:no/:id'),
      oldAddress(':no/:id/:text/:text'),
      { path: ':text/:text/:text/--/:no/:no/:id', data: levelData, component: PreMatchesListComponent },
      oldAddress(':no/:no/:id/:text/:text/:text'),
      {
        path: ':text/:text/:text/:text/--/:no/:no/:no/:id',
        data: { ...data, breadcrumbVisible: false },
        // The code of the match page loads only when such an address is opened.
        loadChildren: () =>
          import('@modules/single-match-view/terminal/single-match-terminal-view.routes').then(
            (m) => m.singleMatchTerminalViewRoutes,
          ),
      },
      oldAddress(':no/:no/:no/:id/:text/:text/:text/:text'),
    ],
  },
];
