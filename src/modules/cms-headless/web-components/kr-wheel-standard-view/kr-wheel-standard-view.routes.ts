/*
 * Opens the wheel at the bare path; this table adds no guard of its own.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { KrWheelStandardViewComponent } from './kr-wheel-standard-view.component';

export const krWheelStandardViewRoutes: AppRoutes = [
  {
    path: '',
    component: KrWheelStandardViewComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'kr-wheel' },
  },
];
