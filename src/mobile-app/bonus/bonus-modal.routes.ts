import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const bonusModalRoutes: AppRoutes = [{ path: 'bonus', outlet: 'modal', component: DialogPlaceholderComponent }];
