import { environment } from '@environments';
import { LiveConferenceContainerComponent } from '@modules/matches-container/live-conference/live-conference-container.component';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const liveRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    canMatch: [() => environment.api2Enabled],
    data: { subPage: 'live' },
    component: LiveConferenceContainerComponent,
  },
  ...pagePlaceholder({ subPage: 'live' }),
];
