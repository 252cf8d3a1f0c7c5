import { AppRoutes } from '@modules/shared/routing/app-route';
import { DataProtectionInformationComponent } from './data-protection-information.component';

export const dataProtectionInformationRoutes: AppRoutes = [
  { path: '', component: DataProtectionInformationComponent, data: { subPage: 'responsible-gaming' } },
];
