/*
 * Puts the wallet page inside UserPagesComponent. What guardSection returns is spread into the
 * parent route, so the section is guarded above the page, while the child carries its own subPage
 * data.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';
import { MyWalletPageComponent } from './my-wallet-page.component';

export const myWalletPageRoutes: AppRoutes = [
  {
    path: '',
    component: UserPagesComponent,
    ...guardSection(AuthorizationGuardService),
    children: [{ path: '', component: MyWalletPageComponent, data: { subPage: 'my-wallet' } }],
  },
];
