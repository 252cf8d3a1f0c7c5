import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MatchQuickComponent } from './match-quick.component';

export const matchQuickRoutes: AppRoutes = [
  { path: ':matchId', canMatch: [() => environment.api2Enabled], component: MatchQuickComponent },
  ...pagePlaceholder(),
];
