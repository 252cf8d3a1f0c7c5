import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { PreMatchesListComponent } from './pre-matches-list.component';

const data = { subPage: 'pre-matches' };
const canMatch = [() => environment.api2Enabled];

export const preMatchesRoutes: AppRoutes = [
  {
    path: 'multiple--',
    label: 'Selecionar esportes',
    canMatch,
    data,
    loadChildren: () =>
      import('@modules/selected-sports-view/selected-sports-view.routes').then((m) => m.selectedSportsViewRoutes),
  },
  { path: ':text/:text/:text/--/:no/:no/:id', canMatch, data, component: PreMatchesListComponent },
  ...pagePlaceholder(data),
];
