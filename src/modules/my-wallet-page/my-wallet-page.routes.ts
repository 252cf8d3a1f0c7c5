import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { MyWalletPageComponent } from './my-wallet-page.component';

export const myWalletPageRoutes: AppRoutes = [
  {
    path: '',
    component: MyWalletPageComponent,
    data: { subPage: 'my-wallet' },
    ...guardSection(AuthorizationGuardService),
  },
];
