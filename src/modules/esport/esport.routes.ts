import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

const data = { subPage: 'esport' };

export const esportRoutes: AppRoutes = [
  {
    path: ':text/:text/:text/:text/--/:no/:no/:no/:id',
    data,
    loadChildren: () =>
      import('@modules/single-match-view/single-match-view.routes').then((m) => m.singleMatchViewRoutes),
  },
  ...pagePlaceholder(data),
];
