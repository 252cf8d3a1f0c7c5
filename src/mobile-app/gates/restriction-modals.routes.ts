/*
 * Gives six dialogs an address in the router outlet named modal, so that each can open beside
 * whatever page the primary outlet shows. The code of a dialog is requested by a dynamic import
 * when its route is first needed.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

/**
 * The paths are part of the address, as in /a(modal:age-verification), so code that navigates to a
 * dialog has to change along with its path.
 */
export const restrictionModalRoutes: AppRoutes = [
  {
    path: 'restricted-streams',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/restricted-streams.component').then((m) => m.RestrictedStreamsComponent),
  },
  {
    path: 'confirm-location',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/confirm-location.component').then((m) => m.ConfirmLocationComponent),
  },
  {
    path: 'restriction-info',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/unverified-user-restriction-info.component').then(
        (m) => m.UnverifiedUserRestrictionInfoComponent,
      ),
  },
  {
    path: 'age-verification',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/age-verification.component').then((m) => m.AgeVerificationComponent),
  },
  {
    path: 'gameplay-blocked',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/gameplay-blocked.component').then((m) => m.GameplayBlockedComponent),
  },
  {
    path: 'account-restricted',
    outlet: 'modal',
    loadComponent: () =>
      import('./restriction-modals/unverified-account-restricted.component').then(
        (m) => m.UnverifiedAccountRestrictedComponent,
      ),
  },
];
