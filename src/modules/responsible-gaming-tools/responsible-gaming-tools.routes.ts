/*
 * Declares two dialogs, loaded on demand, for the outlet `modal`, so that each can open without
 * replacing the page in the primary outlet. Setting limits also passes AuthorizationGuardService;
 * the reminder has no guard of its own here.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';

export const responsibleGamingToolsRoutes: AppRoutes = [
  {
    path: 'responsible-gaming-set-limits',
    outlet: 'modal',
    loadComponent: () => import('./set-limits-modal/set-limits-modal.component').then((m) => m.SetLimitsModalComponent),
    ...guardEntry(AuthorizationGuardService),
  },
  {
    path: 'self-exclusion-reminder',
    outlet: 'modal',
    loadComponent: () =>
      import('./self-exclusion-reminder-modal/self-exclusion-reminder-modal.component').then(
        (m) => m.SelfExclusionReminderModalComponent,
      ),
  },
];
