import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const acceptNewTermsRoutes: AppRoutes = [
  { path: 'accept-new-terms', outlet: 'modal', component: DialogPlaceholderComponent },
];
