import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const appVersionModalRoutes: AppRoutes = [
  { path: 'app-update-modal', outlet: 'modal', component: DialogPlaceholderComponent },
];
