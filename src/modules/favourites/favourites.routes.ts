/*
 * Offers two pages at the same empty path. The first matches only with api2Enabled; otherwise the
 * router goes on to the second, so their order counts.
 */
import { environment } from '@environments';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';

const page: AppRoute = { path: '', pathMatch: 'full', data: { subPage: 'favourites' } };

export const favouritesRoutes: AppRoutes = [
  {
    ...page,
    canMatch: [() => environment.api2Enabled],
    loadComponent: () => import('./favourites-page-v2.component').then((m) => m.FavouritesPageV2Component),
  },
  { ...page, loadComponent: () => import('./favourites-page.component').then((m) => m.FavouritesPageComponent) },
];
