import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { SiteMapPageWrapperComponent } from './site-map-page-wrapper.component';

export const siteMapPageRoutes: AppRoutes = [
  {
    path: '',
    component: SiteMapPageWrapperComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.sitemap, subPage: 'site-map' },
  },
];
