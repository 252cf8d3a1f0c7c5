/*
 * Puts the wrapper, which picks the page, at the empty path.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { FameMMAPLWrapperComponent } from './fame-mma-pl-wrapper.component';

export const fameMMAPLWrapperRoutes: AppRoutes = [{ path: '', component: FameMMAPLWrapperComponent }];
