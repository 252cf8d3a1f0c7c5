import { environment } from '@environments';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MatchOfferSectionComponent } from '@modules/shared/runtime-settings/match-offer-section.component';

const data = { subPage: 'esport' };

export const mobileScenicViewRoutes: AppRoutes = [
  {
    path: ':id',
    data,
    canMatch: [() => environment.api2Enabled],
    component: MatchOfferSectionComponent,
    children: [
      {
        path: '',
        data,
        loadComponent: () => import('./mobile-scenic-view-v2.component').then((m) => m.MobileScenicViewV2Component),
      },
    ],
  },
  ...pagePlaceholder(),
];
