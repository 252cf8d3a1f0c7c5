/*
 * Puts FameMMAPageComponent at the empty path, relative to the parent route.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { FameMMAPageComponent } from './fame-mma-page.component';

export const fameMMARoutes: AppRoutes = [{ path: '', component: FameMMAPageComponent }];
