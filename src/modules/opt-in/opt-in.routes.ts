import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const optInRoutes: AppRoutes = [
  { path: 'opt-in-notification', outlet: 'modal', component: DialogPlaceholderComponent },
];
