/*
 * Puts the privacy policy at the empty path, below whatever address loads these routes, with data
 * that names the text to show and the sub-page.
 */
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { PrivacyPolicyPageSelectorComponent } from './privacy-policy-page-selector.component';

export const privacyPolicyPageSelectorRoutes: AppRoutes = [
  {
    path: '',
    component: PrivacyPolicyPageSelectorComponent,
    data: {
      hideColumnsOnHeadless: true,
      staticsStandardKey: StaticsStandardKey.privacyPolicy,
      subPage: 'privacy-policy',
    },
  },
];
