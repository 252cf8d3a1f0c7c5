import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const myBetsDetailsModalRoutes: AppRoutes = [
  { path: 'bet-detail/:id', outlet: 'modal', component: DialogPlaceholderComponent },
  { path: 'bet-detail/:id/:id', outlet: 'modal', component: DialogPlaceholderComponent },
];
