/*
 * Serves the wrapper at the empty path and labels the route with its sub-page.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MobileApplicationWrapperComponent } from './mobile-application-wrapper.component';

export const mobileApplicationWrapperRoutes: AppRoutes = [
  { path: '', component: MobileApplicationWrapperComponent, data: { subPage: 'mobile-app' } },
];
