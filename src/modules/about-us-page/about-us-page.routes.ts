import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { AboutUsPageSelectorComponent } from './about-us-page-selector.component';

export const aboutUsPageRoutes: AppRoutes = [
  {
    path: '',
    component: AboutUsPageSelectorComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.aboutUs, subPage: 'about-us' },
  },
];
