import { AppRoutes } from '@modules/shared/routing/app-route';
import { TopDisplayComponent } from './top-display.component';

/** The pages of a terminal's second screen. */
export const topDisplayRoutes: AppRoutes = [{ path: '', component: TopDisplayComponent }];
