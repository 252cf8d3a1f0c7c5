/*
 * Lists the pages of the offer below one guarded parent. Fixed words come first, with aliases that
 * redirect to them; then come the levels from a sport down to a match, told apart by the number of
 * segments. Current addresses have texts, `--` and ids; older ones are rewritten to that form by
 * `oldAddress`. Pages that load late bring routes of their own.
 */
import { environment } from '@environments';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { oldAddress } from '@modules/shared/routing/old-address';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { SportsGroupsGridViewComponent } from '@modules/sports-groups-container/grid/sports-groups-grid-view.component';
import { PreMatchesListComponent } from './pre-matches-list.component';
import { PreMatchesRecommendationsComponent } from './pre-matches-recommendations.component';
import { SportsGroupsListOverrideComponent } from './sports-groups-list-override.component';

const data = { subPage: 'pre-matches' };
/**
 * Spread into the routes of sports, regions and leagues, which carry the type besides the
 * sub-page.
 */
const level = { data: { ...data, type: 'prematch' } };
/**
 * The target has no leading slash, so only this part of the address is replaced:
 * `/br/pre-jogos/populares` leads to `/br/pre-jogos/popular`.
 */
const alias = (path: string, redirectTo: string): AppRoute => ({ path, pathMatch: 'full', redirectTo });

/** In the first generation of the offer four ids alone are a match, below its sport, region and league. */
const matchByIds: AppRoute = {
  // A path pattern cannot ask for digits, hence a matcher. `1/2/3/4` leads to `/br/match-quick/4`,
  // while an id such as `bc:4` fails the test. It has to stand before the older address of a
  // region, which has four segments too and would take the ids for texts.
  matcher: (segments) => {
    const isMatch =
      !environment.api2Enabled && segments.length === 4 && segments.every(({ path }) => /^\d+$/.test(path));
    // All segments count as consumed, so nothing is left for child routes. The length was checked
    // above, so the fourth exists. Null passes the address on to the next route.
    return isMatch ? { consumed: segments, posParams: { id: segments[3]! } } : null;
  },
  redirectTo: '/br/match-quick/:id',
};

/** The first match wins. */
const pages: AppRoutes = [
  { path: '', pathMatch: 'full', ...level, component: SportsGroupsListOverrideComponent },
  { path: 'popular', label: 'populares', ...level, component: SportsGroupsGridViewComponent },
  alias('populares', 'popular'),
  { path: 'recommendations', label: 'recomendações', data, component: PreMatchesRecommendationsComponent },
  alias('recomendações', 'recommendations'),
  {
    path: 'multiple--',
    label: 'Selecionar esportes',
    data,
    // Without a full match, what follows this path is left to the routes loaded here.
    loadChildren: () =>
      import('@modules/selected-sports-view/selected-sports-view.routes').then((m) => m.selectedSportsViewRoutes),
  },
  alias('esportes-selecionados', 'multiple--'),
  alias('selected-sports', 'multiple--'),
  { path: ':id/:id/:id', ...level, component: SportsGroupsListOverrideComponent },
  { path: ':text/--/:id', ...level, component: SportsGroupsListOverrideComponent },
  oldAddress(':id/:text'),
  { path: ':text/:text/--/:no/:id', ...level, component: SportsGroupsListOverrideComponent },
  matchByIds,
  oldAddress(':no/:id/:text/:text'),
  { path: ':text/:text/:text/--/:no/:no/:id', ...level, component: PreMatchesListComponent },
  oldAddress(':no/:no/:id/:text/:text/:text'),
  {
    path: ':text/:text/:text/:text/--/:no/:no/:no/:id',
    data: { ...data, preload: true },
    // The four texts and four ids are consumed by this route; the page itself comes from the
    // routes that load here.
    loadChildren: () =>
      import('@modules/single-match-view/single-match-view.routes').then((m) => m.singleMatchViewRoutes),
  },
  oldAddress(':no/:no/:no/:id/:text/:text/:text/:text'),
];

/**
 * The empty path takes nothing from the address, so the pages below see all of it, yet the guards
 * and the section component apply to each of them.
 */
export const preMatchesRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    ...guardSection(BreadcrumbsSubPageGuardService),
    children: pages,
  },
];
