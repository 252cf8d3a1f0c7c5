import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';

/** The conference view and the animations need the first generation of the offer. */
const isFirstGeneration = (): boolean => !environment.api2Enabled;

/** The pages of a shop's screens. They take their settings from the address, for nobody stands before them. */
export const tvRoutes: AppRoutes = [
  {
    path: '',
    pathMatch: 'full',
    canMatch: [isFirstGeneration],
    loadComponent: () => import('@modules/tv-main-view/tv.component').then((m) => m.TvComponent),
  },
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('@modules/tv-main-view/odds-tables/tv-odds-tables.component').then((m) => m.TvOddsTablesComponent),
  },
  {
    path: '2',
    canMatch: [isFirstGeneration],
    loadComponent: () =>
      import('@modules/tv-conference-view/tv-conference-view.component').then((m) => m.TvConferenceViewComponent),
  },
  {
    path: '3',
    canMatch: [isFirstGeneration],
    loadComponent: () =>
      import('@modules/tv-visualization-view/tv-visualization-view.component').then(
        (m) => m.TvVisualizationViewComponent,
      ),
  },
  { path: '**', redirectTo: '' },
];
