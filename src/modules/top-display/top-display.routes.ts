import { AppRoutes } from '@modules/shared/routing/app-route';
import { TopDisplayComponent } from './top-display.component';

/** The pages of a terminal's second screen. */
export const topDisplayRoutes: AppRoutes = [
  { path: '', pathMatch: 'full', component: TopDisplayComponent },
  { path: 'tv', loadChildren: () => import('@modules/tv/tv.routes').then((m) => m.tvRoutes) },
];
