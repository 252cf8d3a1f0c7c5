import { environment } from '@environments';
import { LiveConferenceContainerComponent } from '@modules/matches-container/live-conference/live-conference-container.component';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoute, AppRoutes } from '@modules/shared/routing/app-route';

const data = { subPage: 'live' };
const label = 'Visualização de Conferência';

const matchPage = (path: string): AppRoute => ({
  path,
  data: { ...data, breadcrumbVisible: true, preload: true },
  loadChildren: () =>
    import('@modules/single-match-view/single-match-view.routes').then((m) => m.singleMatchViewRoutes),
});

export const liveRoutes: AppRoutes = [
  { path: 'única', label, data, children: [matchPage(':name/:name/--/:no/:id')] },
  { path: 'single', redirectTo: 'única' },
  matchPage('conference/:id'),
  {
    path: '',
    pathMatch: 'full',
    canMatch: [() => environment.api2Enabled],
    data,
    component: LiveConferenceContainerComponent,
  },
  { path: '', label, data, children: [matchPage(':name/:name/--/:no/:id')] },
  ...pagePlaceholder(data),
];
