import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

/** Only these two: the amendments page stands behind this section under the same path. */
export const termsAndConditionsRoutes: AppRoutes = [
  { path: '', component: PagePlaceholderComponent, data: { subPage: 'terms-and-conditions' } },
  { path: 'principal', component: PagePlaceholderComponent, data: { subPage: 'terms-and-conditions' } },
];
