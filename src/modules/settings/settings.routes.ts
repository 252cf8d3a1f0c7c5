import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';

export const settingsRoutes: AppRoutes = [
  { path: '', ...guardSection(AuthorizationGuardService), children: pagePlaceholder({ subPage: 'settings' }) },
];
