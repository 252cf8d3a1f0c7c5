import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';

export const responsibleGamingToolsRoutes: AppRoutes = [
  {
    path: 'responsible-gaming-set-limits',
    outlet: 'modal',
    component: DialogPlaceholderComponent,
    ...guardEntry(AuthorizationGuardService),
  },
  { path: 'self-exclusion-reminder', outlet: 'modal', component: DialogPlaceholderComponent },
];
