import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { VipPageWrapperComponent } from './vip-page-wrapper.component';

export const vipPageWrapperRoutes: AppRoutes = [
  {
    path: '',
    component: VipPageWrapperComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.vipClub, subPage: 'vip' },
  },
];
