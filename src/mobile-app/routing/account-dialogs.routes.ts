import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';

/** Dialogs about the user that belong to features of their own. */
export const accountDialogsRoutes: AppRoutes = [
  {
    path: 'qr-login-generator',
    outlet: 'modal',
    loadComponent: () =>
      import('@modules/merchant-home/qr-login-generator/qr-login-generator.component').then(
        (m) => m.QrLoginGeneratorComponent,
      ),
  },
  {
    path: 'plix-payment',
    outlet: 'modal',
    loadComponent: () =>
      import('@modules/payments/provider-deposit/deposit-paymenticon.component').then(
        (m) => m.DepositPaymenticonComponent,
      ),
    data: { paymenticonLoginModal: true },
  },
  {
    path: 'general-data-protection-regulation',
    outlet: 'modal',
    loadComponent: () =>
      import('@modules/general-data-protection-regulation/general-data-protection-regulation.component').then(
        (m) => m.GeneralDataProtectionRegulationComponent,
      ),
  },
  {
    path: 'reality-check',
    outlet: 'modal',
    loadComponent: () => import('@modules/reality-check/reality-check.component').then((m) => m.RealityCheckComponent),
    ...guardEntry(AuthorizationGuardService),
  },
  {
    path: 'inbox',
    outlet: 'modal',
    loadComponent: () => import('@modules/inbox/inbox-modal.component').then((m) => m.InboxModalComponent),
  },
];
