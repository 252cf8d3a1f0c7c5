import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { REGISTRATION_DIALOGS } from '@modules/shared/services/navigation/registration-dialogs';
import { OldRegistrationComponent } from './login/old-registration.component';
import { LogInGuard } from './services/log-in.guard';

export const userManagerRoutes: AppRoutes = [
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
    path: 'two-factor-authentication',
    outlet: 'modal',
    loadComponent: () =>
      import('./two-factor-authentication/two-factor-authentication.component').then(
        (m) => m.TwoFactorAuthenticationComponent,
      ),
  },
  {
    path: 'account-activation-sms',
    outlet: 'modal',
    loadComponent: () =>
      import('./account-activation-sms/account-activation-sms.component').then((m) => m.AccountActivationSmsComponent),
  },
];
