import { AppRoutes } from '@modules/shared/routing/app-route';
import { PromocodePageComponent } from './promocode-page.component';

export const promocodePageRoutes: AppRoutes = [
  { path: '', label: 'Código promocional', component: PromocodePageComponent, data: { subPage: 'payments' } },
];
