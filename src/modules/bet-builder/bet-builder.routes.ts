/*
 * Maps the addresses of the bet builder to its pages; the number of names before `--` tells the
 * depth in the tree. One or two names open the menu, three open the list, and four redirect to a
 * match. With `api2Enabled` off, the section doesn't match at all and the last route sends the
 * visitor to the prematch offer.
 */
import { environment } from '@environments';
import { BetbuilderRepository } from '@modules/core/api-repository/betbuilder-repository.service';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { BetBuilderListComponent } from './bet-builder-list.component';
import { BetBuilderSportsGroupsMenuComponent } from './bet-builder-sports-groups-menu.component';

/**
 * Repeated on the pages, as by default the router passes data down only to a child with an empty
 * path or from a parent without a component.
 */
const data = { subPage: 'bet-builder' };
/**
 * The target has no leading slash, so it stays within this section, and its `:id` is filled from
 * the matched address: `a/b/c/d/--/1/2/3/99` ends at `match/99`.
 */
const alias = (path: string, redirectTo: string): AppRoute => ({ path, pathMatch: 'full', redirectTo });

/** The first match wins. */
const pages: AppRoutes = [
  { path: '', pathMatch: 'full', data, component: BetBuilderSportsGroupsMenuComponent },
  {
    path: 'match/:id',
    data,
    // Loaded on the first visit to a match; a static import would bring it in with the routes.
    loadComponent: () => import('./bet-builder-match-view.component').then((m) => m.BetBuilderMatchViewComponent),
  },
  {
    path: 'multiple--',
    label: 'Selecionar esportes',
    data,
    loadChildren: () =>
      import('@modules/selected-sports-view/selected-sports-view.routes').then((m) => m.selectedSportsViewRoutes),
  },
  alias('esportes-selecionados', 'multiple--'),
  alias('selected-sports', 'multiple--'),
  { path: ':text/--/:id', data, component: BetBuilderSportsGroupsMenuComponent },
  { path: ':text/:text/--/:no/:id', data, component: BetBuilderSportsGroupsMenuComponent },
  { path: ':text/:text/:text/--/:no/:no/:id', data, component: BetBuilderListComponent },
  alias(':text/:text/:text/:text/--/:no/:no/:no/:id', 'match/:id'),
];

/** Only the second generation of the offer has matches for the bet builder. The first one has them among the others. */
export const betBuilderRoutes: AppRoutes = [
  {
    path: '',
    component: MatchOfferSectionComponent,
    data,
    canMatch: [() => environment.api2Enabled],
    ...guardSection(BreadcrumbsSubPageGuardService),
    providers: [BetbuilderRepository, SportsGroupsApi2Service],
    children: pages,
  },
  { path: '**', redirectTo: '/br/pre-jogos/' },
];
