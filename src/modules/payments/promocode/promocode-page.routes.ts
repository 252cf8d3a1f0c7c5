/*
 * Maps the bare path to the promo code page as a child of UserPagesComponent; the child route
 * carries the label and the sub-page key.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';
import { PromocodePageComponent } from './promocode-page.component';

export const promocodePageRoutes: AppRoutes = [
  {
    path: '',
    component: UserPagesComponent,
    children: [
      { path: '', label: 'Código promocional', component: PromocodePageComponent, data: { subPage: 'payments' } },
    ],
  },
];
