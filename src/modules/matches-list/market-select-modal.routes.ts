import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const marketSelectModalRoutes: AppRoutes = [
  { path: 'market-select-modal', outlet: 'modal', component: DialogPlaceholderComponent },
];
