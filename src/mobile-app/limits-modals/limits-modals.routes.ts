import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const limitsModalsRoutes: AppRoutes = [
  { path: 'parallel-limits-modal', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'welcome-modal', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'confirm-limits-modal', outlet: 'modal', component: DialogPlaceholderComponent },
];
