/*
 * Maps the bare path to the list of pools and a single further segment, as `id`, to one pool.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { JackpotBetsChooseComponent } from './jackpot-bets-choose.component';
import { JackpotBetsPlaceComponent } from './jackpot-bets-place.component';

export const jackpotJackpotRoutes: AppRoutes = [
  { path: '', pathMatch: 'full', component: JackpotBetsChooseComponent },
  { path: ':id', component: JackpotBetsPlaceComponent },
];
