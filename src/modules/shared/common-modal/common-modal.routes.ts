import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const commonModalRoutes: AppRoutes = [
  { path: 'confirmation', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'error', outlet: 'modal', component: DialogPlaceholderComponent },
];
