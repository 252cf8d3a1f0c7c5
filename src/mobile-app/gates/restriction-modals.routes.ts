import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const restrictionModalRoutes: AppRoutes = [
  { path: 'restricted-streams', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'confirm-location', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'restriction-info', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'age-verification', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'gameplay-blocked', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'account-restricted', outlet: 'modal', component: DialogPlaceholderComponent },
];
