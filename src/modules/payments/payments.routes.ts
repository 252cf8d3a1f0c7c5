import { AcceptNewTermsGuard } from '@modules/accept-new-terms/accept-new-terms.guard';
import { AppRoutes, RouteData } from '@modules/shared/routing/app-route';
import { guardEntry, guardSection, guardVisit } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { PaymentsCouponComponent } from './coupon/payments-coupon.component';
import { DepositComponent } from './deposit/deposit.component';
import { HistoryPageComponent } from './history/history-page.component';
import { MissingUserDataModalGuard } from './missing-user-data-modal.guard';
import { PaymentsComponent } from './payments.component';
import { PromocodePageComponent } from './promocode/promocode-page.component';
import { WithdrawComponent } from './withdraw/withdraw.component';
import { WithdrawalsInProgressComponent } from './withdrawals-in-progress/withdrawals-in-progress.component';

/** Everybody may open a page with this data: the sign-in guard knows the name. */
const data: RouteData = { subPage: 'payments' };

/** The account pages have the same ones behind their own. */
export const paymentsRoutes: AppRoutes = [
  {
    path: '',
    component: PaymentsComponent,
    data,
    ...guardSection(AuthorizationGuardService, BreadcrumbsSubPageGuardService),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'depósito' },
      {
        path: 'depósito',
        label: 'Depósito',
        component: DepositComponent,
        data: { ...data, subSubPage: 'deposit' },
        ...guardEntry(MissingUserDataModalGuard),
      },
      { path: 'deposit', redirectTo: 'depósito' },
      { path: 'deposit-mobile', redirectTo: 'depósito' },
      { path: 'deposito-dispositivos-moveis', redirectTo: 'depósito' },
      { path: 'deposit/promocode', redirectTo: 'depósito' },
      { path: 'depósito/código promocional', redirectTo: 'depósito' },
      {
        path: 'saque',
        label: 'Saque',
        component: WithdrawComponent,
        data: { ...data, subSubPage: 'withdraw' },
        ...guardVisit(AcceptNewTermsGuard),
        ...guardEntry(AcceptNewTermsGuard, MissingUserDataModalGuard),
      },
      { path: 'withdraw', redirectTo: 'saque' },
      {
        path: 'histórico',
        label: 'Todas as operações',
        component: HistoryPageComponent,
        data,
        ...guardVisit(AcceptNewTermsGuard),
      },
      { path: 'history', redirectTo: 'histórico' },
      {
        path: 'aguardando-retiradas',
        label: 'Aguardando retiradas',
        component: WithdrawalsInProgressComponent,
        data,
        ...guardVisit(AcceptNewTermsGuard),
      },
      { path: 'awaiting-withdrawals', redirectTo: 'aguardando-retiradas' },
      { path: 'promocode', redirectTo: 'código promocional' },
      { path: 'código promocional', label: 'Código promocional', component: PromocodePageComponent, data },
      { path: 'coupon', redirectTo: 'cupom' },
      { path: 'cupom', label: 'Cupom', component: PaymentsCouponComponent, data },
    ],
  },
];
