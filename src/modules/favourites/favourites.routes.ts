import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { FavouritesPageV2Component } from './favourites-page-v2.component';

const data = { subPage: 'favourites' };

export const favouritesRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    canMatch: [() => environment.api2Enabled],
    data,
    component: FavouritesPageV2Component,
  },
  ...pagePlaceholder(data),
];
