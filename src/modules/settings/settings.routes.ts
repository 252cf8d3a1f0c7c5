/*
 * Maps the addresses of the account area to its pages. The router first passes the sign-in guard
 * on an outer route, then the guards of the frame, SettingsComponent, and then picks a page from
 * the list of its children. The data of a page tells which sub-page it belongs to. Profile, promo
 * code and coupon are imported along with these routes, while the other pages are loaded when they
 * are opened.
 */
import { AcceptNewTermsGuard } from '@modules/accept-new-terms/accept-new-terms.guard';
import { PaymentsCouponComponent } from '@modules/payments/coupon/payments-coupon.component';
import { paymentsRoutes } from '@modules/payments/payments.routes';
import { PromocodePageComponent } from '@modules/payments/promocode/promocode-page.component';
import { AppRoutes, RouteData } from '@modules/shared/routing/app-route';
import { guardEntry, guardSection, guardVisit } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { MyDocumentsMobileGuard } from './my-documents/my-documents-mobile.guard';
import { ProfileComponent } from './profile/profile.component';
import { SettingsComponent } from './settings.component';

/**
 * These objects are shared by several routes, so a change to one reaches each page that names it.
 */
const settings = pageData('settings');
const documents = pageData('my-documents');
const bonuses = pageData('bonuses');
const inbox = pageData('inbox');

/**
 * Paths are written decoded, as the router compares them: "caixa%20de%20entrada" in the address
 * bar matches "caixa de entrada". The empty path needs the full match, since as a prefix it would
 * fit every address. The redirects point straight at pages, because the router follows only one
 * redirect per level.
 */
const accountPages: AppRoutes = [
  { path: '', pathMatch: 'full', redirectTo: 'perfil' },
  { path: 'perfil', label: 'Perfil', component: ProfileComponent, data: pageData('profile') },
  { path: 'profile', redirectTo: 'perfil' },
  { path: 'código promocional', label: 'Código promocional', component: PromocodePageComponent, data: settings },
  { path: 'promocode', redirectTo: 'código promocional' },
  { path: 'cupom', label: 'Cupom', component: PaymentsCouponComponent, data: settings },
  { path: 'coupon', redirectTo: 'cupom' },
  {
    path: 'editar-perfil',
    label: 'Editar perfil',
    loadComponent: () => import('./edit-profile/edit-profile.component').then((m) => m.EditProfileComponent),
    data: settings,
  },
  { path: 'edit-profile', redirectTo: 'editar-perfil' },
  {
    path: 'alterar-senha',
    label: 'Alterar senha',
    loadComponent: () => import('./change-password/change-password.component').then((m) => m.ChangePasswordComponent),
    data: settings,
  },
  { path: 'change-password', redirectTo: 'alterar-senha' },
  {
    path: 'alterar-senha-e-codigo-pin',
    label: 'Alterar senha e código pin',
    loadComponent: () =>
      import('./change-password-and-pin/change-password-and-pin.component').then(
        (m) => m.ChangePasswordAndPinComponent,
      ),
    data: settings,
  },
  { path: 'change-password-and-pin', redirectTo: 'alterar-senha-e-codigo-pin' },
  {
    path: 'meus-documentos',
    label: 'Meus documentos',
    // The guard is asked for this page only; its counterpart for phones below has the same data
    // but no guard of its own.
    loadComponent: () => import('./my-documents/my-documents.component').then((m) => m.MyDocumentsComponent),
    data: documents,
    ...guardEntry(MyDocumentsMobileGuard),
  },
  { path: 'my-documents', redirectTo: 'meus-documentos' },
  {
    path: 'meus-documentos-celular',
    label: 'Meus documentos',
    loadComponent: () =>
      import('./my-documents/my-documents-mobile.component').then((m) => m.MyDocumentsMobileComponent),
    data: documents,
  },
  { path: 'my-documents-mobile', redirectTo: 'meus-documentos-celular' },
  {
    path: 'meus-limites',
    label: 'My limits',
    loadComponent: () => import('./my-limits/my-limits.component').then((m) => m.MyLimitsComponent),
    data: settings,
  },
  { path: 'my-limits', redirectTo: 'meus-limites' },
  {
    path: 'autoexclusão',
    label: 'Autoexclusão',
    loadComponent: () => import('./self-exclusion/self-exclusion.component').then((m) => m.SelfExclusionComponent),
    data: settings,
  },
  { path: 'self-exclusion', redirectTo: 'autoexclusão' },
  {
    path: 'jogo-responsavel',
    label: 'Ferramentas de jogo responsável',
    loadComponent: () =>
      import('./responsible-gaming/responsible-gaming.component').then((m) => m.ResponsibleGamingComponent),
    data: settings,
  },
  { path: 'responsible-gaming', redirectTo: 'jogo-responsavel' },
  { path: 'saldo', label: 'Saldo', loadComponent: loadBalanceAndBonuses, data: bonuses },
  { path: 'saldos-e-bonus', label: 'Bônus', loadComponent: loadBalanceAndBonuses, data: bonuses },
  {
    path: 'caixa de entrada',
    label: 'Caixa de entrada',
    // Takes the bare address only. With an id behind it, nothing is left here to match the rest,
    // and the router goes on to the route with the parameter.
    loadComponent: () => import('./inbox/inbox.component').then((m) => m.InboxComponent),
    data: inbox,
  },
  { path: 'inbox', redirectTo: 'caixa de entrada' },
  {
    path: 'caixa de entrada/:id',
    label: 'Caixa de entrada',
    // The redirect above keeps what follows its path, so "inbox/7" ends up here with the id 7.
    loadComponent: () => import('./inbox/inbox-details.component').then((m) => m.InboxDetailsComponent),
    data: inbox,
  },
];

/**
 * Both outer paths are empty and add nothing to the address. In the inner route a later spread
 * replaces equal keys of an earlier one, so guards of one kind have to be passed in a single call,
 * as with guardEntry. The payment routes come last and outside the frame: they are tried when no
 * account page fits.
 */
export const settingsRoutes: AppRoutes = [
  {
    path: '',
    // A route of its own: guards of one route all run, and the terms would wait although nobody is let in.
    ...guardSection(AuthorizationGuardService),
    children: [
      {
        path: '',
        component: SettingsComponent,
        data: settings,
        ...guardSection(BreadcrumbsSubPageGuardService),
        ...guardVisit(AcceptNewTermsGuard),
        ...guardEntry(BreadcrumbsSubPageGuardService, AcceptNewTermsGuard),
        children: accountPages,
      },
    ],
  },
  ...paymentsRoutes,
];

/**
 * Has to stay a function declaration: it is hoisted, and the constants at the top call it while
 * the module is still loading.
 */
function pageData(subPage: string): RouteData {
  return { subPage, subPageParent: 'settings' };
}

/**
 * Serves two paths with one component. The module is fetched once, as a repeated import gives the
 * same one.
 */
function loadBalanceAndBonuses() {
  return import('./balance-and-bonuses/balance-and-bonuses.component').then((m) => m.BalanceAndBonusesComponent);
}
