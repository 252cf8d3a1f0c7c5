/*
 * Gives the second screen its own page at the empty path and the odds under tv, where a different
 * selections service is provided for that branch only.
 */
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MainScreenSelectionsService } from './main-screen-selections.service';
import { TopDisplayComponent } from './top-display.component';

/** The pages of a terminal's second screen. */
export const topDisplayRoutes: AppRoutes = [
  { path: '', pathMatch: 'full', component: TopDisplayComponent },
  {
    path: 'tv',
    providers: [{ provide: BetslipSelectionsApi2Service, useClass: MainScreenSelectionsService }],
    // Loaded on the first visit, not with the page above.
    loadChildren: () => import('@modules/tv/tv.routes').then((m) => m.tvRoutes),
  },
];
