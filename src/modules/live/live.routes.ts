/*
 * Builds the live section's routes for the list of matches, the single match and the view of
 * several matches, all inside one guarded frame component. Older addresses are redirected to their
 * present form, some of them with their parameters carried over. The environment settles once,
 * when the routes are built, whether 'multi-unica' is a page of its own or leads to the list.
 */
import { environment } from '@environments';
import { LiveConferenceViewComponent } from '@modules/live-conference-view/live-conference-view.component';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { oldAddress } from '@modules/shared/routing/old-address';
import { guardEntry, guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { LiveDisciplineRedirectGuard } from './live-discipline-redirect.guard';

const data = { subPage: 'live' };
const label = 'Visualização de Conferência';

/**
 * One component serves the bare list, 'multiple--' and the address of a sport. For the last, a
 * guard on phones redirects to the common page with the sport's id as a query parameter; elsewhere
 * it lets the route through.
 */
const list = (path: string): AppRoute => ({
  path,
  pathMatch: 'full',
  data,
  component: LiveConferenceViewComponent,
});
/**
 * Absolute, so it leads to the same list from inside 'única' as from the top. The full match keeps
 * the empty path from taking longer addresses such as a match's own.
 */
const toList = (path: string): AppRoute => ({ path, pathMatch: 'full', redirectTo: '/br/ao vivo' });
/**
 * The route 'conference/:id' made with this has to stand before the block with the empty path:
 * there ':id/:name' would take 'conference/5' for an old address.
 */
const matchPage = (path: string): AppRoute => ({
  path,
  data: { ...data, breadcrumbVisible: true, preload: true },
  // Match pages bring their own child routes, fetched apart from this section.
  loadChildren: () =>
    import('@modules/single-match-view/single-match-view.routes').then((m) => m.singleMatchViewRoutes),
});

/** The first match wins. */
const pages: AppRoutes = [
  oldAddress('conferência'),
  { ...list('multiple--'), label },
  {
    path: 'única',
    label,
    data,
    children: [
      toList(''),
      toList(':id'),
      { path: ':name/--/:id', redirectTo: '/br/ao vivo/:name/--/:id' },
      oldAddress(':id/:name'),
      matchPage(':name/:name/--/:no/:id'),
      oldAddress(':no/:id/:name/:name'),
    ],
  },
  { path: 'single', redirectTo: 'única' },
  matchPage('conference/:id'),
  environment.api2Enabled
    ? { path: 'multi-unica', redirectTo: 'multiple--' }
    : {
        path: 'multi-unica',
        label: 'Multi Visão Única',
        data: { ...data, hideBreadcrumb: true },
        // Loaded on demand, and only where the second API is off; otherwise this entry is a plain
        // redirect.
        loadComponent: () =>
          import('@modules/multi-single-match-view/multi-single-match-view.component').then(
            (m) => m.MultiSingleMatchViewComponent,
          ),
      },
  { path: 'multi-single', redirectTo: 'multi-unica' },
  {
    path: '',
    label,
    data,
    children: [
      list(''),
      { ...list(':name/--/:id'), ...guardEntry(LiveDisciplineRedirectGuard) },
      oldAddress(':id/:name'),
      matchPage(':name/:name/--/:no/:id'),
      oldAddress(':no/:id/:name/:name'),
    ],
  },
];

/**
 * The frame and its guard sit above all pages, so moving between pages of the section keeps the
 * same frame.
 */
export const liveRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    ...guardSection(BreadcrumbsSubPageGuardService),
    children: pages,
  },
];
