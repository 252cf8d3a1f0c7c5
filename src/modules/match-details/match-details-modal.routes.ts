import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const matchDetailsModalRoutes: AppRoutes = [
  { path: 'confirm-open-match-in-browser', outlet: 'modal', component: DialogPlaceholderComponent },
];
