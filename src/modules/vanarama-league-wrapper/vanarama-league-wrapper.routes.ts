import { AppRoutes } from '@modules/shared/routing/app-route';
import { VanaramaLeagueWrapperComponent } from './vanarama-league-wrapper.component';

export const vanaramaLeagueWrapperRoutes: AppRoutes = [
  { path: '', pathMatch: 'full', component: VanaramaLeagueWrapperComponent },
  // Every article has its page among the others.
  { path: ':article', redirectTo: '/br/artigo/:article' },
];
