/*
 * The empty path shows the page right where these routes are mounted.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { SelectedSportsViewComponent } from './selected-sports-view.component';

export const selectedSportsViewRoutes: AppRoutes = [{ path: '', component: SelectedSportsViewComponent }];
