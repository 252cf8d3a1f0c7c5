/*
 * Builds the routes of the live section for terminals, all inside one guarded frame component. The
 * bare address shows the list, and several shorter or older forms redirect to it, while a full
 * match address loads the match page's own routes on demand. Small helper functions build the
 * repeated kinds of route, so that their matching rules stay the same.
 */
import { LiveConferenceViewComponent } from '@modules/live-conference-view/live-conference-view.component';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { oldAddress } from '@modules/shared/routing/old-address';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';

const data = { subPage: 'live' };
/**
 * Tells the list apart from the match pages, which carry isSingleMatchView instead.
 */
const listData = { ...data, isConferenceView: true };
const label = 'Visualização de Conferência';

/**
 * The full match matters for the empty path, which as a prefix would fit every address and hide
 * the routes after it. The leading slash makes the target absolute, so it is the same from any
 * depth of nesting.
 */
const toList = (path: string): AppRoute => ({ path, pathMatch: 'full', redirectTo: '/br/ao vivo' });
/**
 * The data is spread into a new object, so the flag of the match page does not leak into the
 * routes that share it.
 */
const matchPage = (path: string): AppRoute => ({
  path,
  data: { ...data, isSingleMatchView: true },
  // The import runs when such a route is first needed, which keeps the match page out of the code
  // loaded with this section.
  loadChildren: () =>
    import('@modules/single-match-view/terminal/single-match-terminal-view.routes').then(
      (m) => m.singleMatchTerminalViewRoutes,
    ),
});

/** The matches in play on a shop's machine: the list and the match page. The first match wins. */
export const liveTerminalRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    ...guardSection(BreadcrumbsSubPageGuardService),
    children: [
      {
        path: '',
        label,
        data: listData,
        children: [
          { path: '', pathMatch: 'full', data: listData, component: LiveConferenceViewComponent },
          toList(':id/:name'),
        ],
      },
      {
        path: 'única',
        label,
        data,
        children: [
          toList(''),
          toList(':name/--/:id'),
          oldAddress(':id/:name'),
          matchPage(':name/:name/--/:no/:id'),
          oldAddress(':no/:id/:name/:name'),
        ],
      },
      { path: 'single', redirectTo: 'única' },
      matchPage('conference/:id'),
    ],
  },
];
