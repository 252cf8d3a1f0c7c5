/*
 * Shows the kit page at the path where these routes are mounted.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { KitPageComponent } from './kit-page.component';

export const kitRoutes: AppRoutes = [{ path: '', component: KitPageComponent }];
