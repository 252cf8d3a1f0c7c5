/*
 * Gives the fan page its one route, which draws SuperFanPageLpComponent.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { SuperFanPageLpComponent } from './super-fan-page-lp.component';

export const superFanPageLpRoutes: AppRoutes = [{ path: '', component: SuperFanPageLpComponent }];
