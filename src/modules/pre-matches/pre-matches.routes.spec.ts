/*
 * Navigates a real router through the addresses of the offer and checks where each one ends: the
 * final address, the component of the deepest route and its id. The rows cover current addresses,
 * aliases and the older order of ids before texts. The table of routes depends on its order, so a
 * moved or added route can show up here as a changed row.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, provideRouter, Router, UrlSerializer } from '@angular/router';
import { TrailingSlashUrlSerializer } from '@mobile-app/routing/trailing-slash-url-serializer';
import { aliasRoutes } from '@modules/home/alias.routes';
import { SelectedSportsViewComponent } from '@modules/selected-sports-view/selected-sports-view.component';
import { SportsGroupsGridViewComponent } from '@modules/sports-groups-container/grid/sports-groups-grid-view.component';
import { PreMatchesListComponent } from './pre-matches-list.component';
import { PreMatchesRecommendationsComponent } from './pre-matches-recommendations.component';
import { preMatchesRoutes } from './pre-matches.routes';
import { SportsGroupsListOverrideComponent } from './sports-groups-list-override.component';

const Level = SportsGroupsListOverrideComponent;
const League = PreMatchesListComponent;

// Each row has the address below `/br/`, the expected rest after `/br/pre-jogos`, the component
// and the id, which is left out where there is none. So `1/45/futebol/brasil` has to become
// `futebol/brasil/--/1/45/` with the id 45. Addresses without a query end in a slash. The match
// page loads late, so any function will do as its component.
it.each<[string, string, unknown, string?]>([
  ['pre-jogos', '/', Level],
  ['pre-jogos/populares?a=1', '/popular?a=1', SportsGroupsGridViewComponent],
  ['pre-jogos/recomendações', '/recommendations/', PreMatchesRecommendationsComponent],
  ['pre-jogos/selected-sports?leagues=1,2', '/multiple--?leagues=1,2', SelectedSportsViewComponent],
  ['pre-jogos/esportes-selecionados?leagues=1', '/multiple--?leagues=1', SelectedSportsViewComponent],
  ['pre-matches/futebol/--/1', '/futebol/--/1/', Level, '1'],
  ['pre-jogos/a/b/7', '/a/b/7/', Level, '7'],
  ['pre-jogos/1/futebol', '/futebol/--/1/', Level, '1'],
  ['pre-jogos/1/45/futebol/brasil', '/futebol/brasil/--/1/45/', Level, '45'],
  ['pre-jogos/1/45/3/futebol/brasil/liga', '/futebol/brasil/liga/--/1/45/3/', League, '3'],
  ['pre-jogos/1/2/3/bc:4/a/b/c/d-vs-e', '/a/b/c/d-vs-e/--/1/2/3/bc:4/', expect.any(Function), 'bc:4'],
  ['pre-jogos/1/futebol?leagues=5', '/multiple--?leagues=5', SelectedSportsViewComponent],
])('/br/%s ends on %s', async (from, to, page, id) => {
  // The alias routes stand beside the offer, as the row that begins with `pre-matches` needs them
  // to reach `pre-jogos`.
  TestBed.configureTestingModule({
    providers: [
      { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
      provideRouter([{ path: 'br', children: [{ path: 'pre-jogos', children: preMatchesRoutes }, ...aliasRoutes] }]),
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(`/br/${from}`);
  // A redirect may start another navigation after the first promise has settled, so the state is
  // read only once the router is idle.
  await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
  // Follows the first child down to the page itself, since the parents only wrap it and late
  // routes add levels of their own.
  const leaf = (route: ActivatedRouteSnapshot): ActivatedRouteSnapshot =>
    route.firstChild ? leaf(route.firstChild) : route;
  const { component, params } = leaf(router.routerState.snapshot.root);
  expect([router.url, component, params['id']]).toEqual([`/br/pre-jogos${to}`, page, id]);
});
