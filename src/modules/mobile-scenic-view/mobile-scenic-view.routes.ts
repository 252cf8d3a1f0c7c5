/*
 * Routes an id to the full-screen stream view inside the match offer section, and an address
 * without an id to "/br".
 */
import { environment } from '@environments';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { leadTo } from '@modules/shared/routing/lead-to';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';

const data = { subPage: 'esport' };

export const mobileScenicViewRoutes: AppRoutes = [
  {
    path: ':id',
    data,
    component: MatchOfferSectionComponent,
    children: [
      {
        path: '',
        data,
        // The setting is read when the route is loaded, so just the component for the API
        // generation in use is fetched.
        loadComponent: () =>
          environment.api2Enabled
            ? import('./mobile-scenic-view-v2.component').then((m) => m.MobileScenicViewV2Component)
            : import('./classic-mobile-scenic-view.component').then((m) => m.ClassicMobileScenicViewComponent),
      },
    ],
  },
  { path: '', pathMatch: 'full', redirectTo: leadTo('/br') },
];
