import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { REGISTRATION_DIALOGS } from '@modules/shared/services/navigation/registration-dialogs';
import { OldRegistrationComponent } from './login/old-registration.component';
import { LogInGuard } from './services/log-in.guard';

export const userManagerRoutes: AppRoutes = [
  {
    path: 'qr-login-generator',
    outlet: 'modal',
    loadComponent: () =>
      import('@modules/merchant-home/qr-login-generator/qr-login-generator.component').then(
        (m) => m.QrLoginGeneratorComponent,
      ),
  },
  {
    path: 'login',
    outlet: 'modal',
    loadComponent: () => import('./login/login.component').then((m) => m.LoginComponent),
  },
  {
    path: 'login-mobile',
    outlet: 'modal',
    loadComponent: () => import('./login/_mobile/login-mobile.component').then((m) => m.LoginMobileComponent),
    ...guardEntry(LogInGuard),
  },
  ...REGISTRATION_DIALOGS.map((path) => ({ path, outlet: 'modal', component: OldRegistrationComponent })),
  {
    path: 'plix',
    outlet: 'modal',
    loadComponent: () =>
      import('./paymenticon-login/paymenticon-login.component').then((m) => m.PaymenticonLoginComponent),
    data: { paymenticonLoginModal: true },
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
    path: 'logout',
    outlet: 'modal',
    loadComponent: () => import('./logout/auto-logout.component').then((m) => m.AutoLogoutComponent),
  },
  {
    path: 'restart-password',
    outlet: 'modal',
    loadComponent: () =>
      import('./restart-password/restart-password.component').then((m) => m.RestartPasswordComponent),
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
    path: 'two-factor-authentication',
    outlet: 'modal',
    loadComponent: () =>
      import('./two-factor-authentication/two-factor-authentication.component').then(
        (m) => m.TwoFactorAuthenticationComponent,
      ),
  },
  {
    path: 'inbox',
    outlet: 'modal',
    loadComponent: () => import('@modules/inbox/inbox-modal.component').then((m) => m.InboxModalComponent),
  },
  {
    path: 'account-activation-sms',
    outlet: 'modal',
    loadComponent: () =>
      import('./account-activation-sms/account-activation-sms.component').then((m) => m.AccountActivationSmsComponent),
  },
];
