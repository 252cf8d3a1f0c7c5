/*
 * Serves the frequent questions at the empty path, with route data that names the static text and
 * the sub-page.
 */
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { FaqPageSelectorComponent } from './faq-page-selector.component';

export const faqPageRoutes: AppRoutes = [
  {
    path: '',
    component: FaqPageSelectorComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.faq, subPage: 'faq' },
  },
];
