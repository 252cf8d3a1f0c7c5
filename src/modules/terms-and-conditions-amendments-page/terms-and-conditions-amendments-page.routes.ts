/*
 * Gives the amendments page its one route, whose data name the same subPage as the terms.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { TermsAndConditionsAmendmentsPageComponent } from './terms-and-conditions-amendments-page.component';

export const termsAndConditionsAmendmentsPageRoutes: AppRoutes = [
  { path: '', component: TermsAndConditionsAmendmentsPageComponent, data: { subPage: 'terms-and-conditions' } },
];
