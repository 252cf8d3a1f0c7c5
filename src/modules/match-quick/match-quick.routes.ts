/*
 * Hands the single path segment to MatchQuickComponent as matchId.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MatchQuickComponent } from './match-quick.component';

export const matchQuickRoutes: AppRoutes = [{ path: ':matchId', component: MatchQuickComponent }];
