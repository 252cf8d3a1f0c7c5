/*
 * Maps the statistics section to one route, which draws StatisticsPageComponent.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { StatisticsPageComponent } from './statistics-page.component';

export const statisticsPageRoutes: AppRoutes = [{ path: '', component: StatisticsPageComponent }];
