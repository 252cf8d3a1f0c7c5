/*
 * Connects the section's empty path to the welcome pack page and labels it `promotions`.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { LpWelcomePack3333PageComponent } from './lp-welcome-pack-3333-page.component';

export const lpWelcomePack3333PageRoutes: AppRoutes = [
  { path: '', component: LpWelcomePack3333PageComponent, data: { subPage: 'promotions' } },
];
