/*
 * Puts the how-to-play wrapper at the empty path, with the route data that goes with it.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { HowToPlayWrapperComponent } from './how-to-play-wrapper.component';

export const howToPlayWrapperRoutes: AppRoutes = [
  {
    path: '',
    component: HowToPlayWrapperComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'how-to-play' },
  },
];
