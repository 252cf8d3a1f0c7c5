/*
 * Puts the betting shops page at the empty path below its parent route.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { KrLocationsPageComponent } from './kr-locations-page.component';

export const krLocationsPageRoutes: AppRoutes = [
  { path: '', component: KrLocationsPageComponent, data: { subPage: 'kr-locations' } },
];
