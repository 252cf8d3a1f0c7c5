/*
 * Connects the section's empty path to the esport landing page and labels it `promotions`.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { LpWelcomeBonusEsportPageComponent } from './lp-welcome-bonus-esport-page.component';

export const lpWelcomeBonusEsportPageRoutes: AppRoutes = [
  { path: '', component: LpWelcomeBonusEsportPageComponent, data: { subPage: 'promotions' } },
];
