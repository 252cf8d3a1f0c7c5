/*
 * Loads the view's component lazily at the empty child path, or, when api2Enabled is set,
 * redirects that path to the live page instead.
 */
import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { leadTo } from '@modules/shared/routing/lead-to';

/** The panoramic view shows matches of the first generation. */
export const scenicViewRoutes: AppRoutes = [
  environment.api2Enabled
    ? { path: '', pathMatch: 'full', redirectTo: leadTo('/br/ao vivo') }
    : {
        path: '',
        data: { subPage: 'scenic-view' },
        loadComponent: () => import('./scenic-view.component').then((m) => m.ScenicViewComponent),
      },
];
