/*
 * Maps the addresses of the virtual sports section to the list component, with the single sport
 * rendered as its child. The route with a wallet id has to precede ':slug/--', whose prefix match
 * would also take 'x/--/12'.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { LeapVirtualSportComponent } from './leap-virtual-sport.component';
import { LeapVirtualSportsListComponent } from './leap-virtual-sports-list.component';

const data = { subPage: 'virtual-sports' };

/**
 * The lottery has no wallet id in its address, so its route data carries the fixed id 'lottery'
 * instead.
 */
export const leapVirtualSportsRoutes: AppRoutes = [
  {
    path: '',
    component: LeapVirtualSportsListComponent,
    ...guardSection(BreadcrumbsSubPageGuardService),
    data,
    children: [
      { path: ':virtualSportNameSlug/--/:virtualSportWalletId', component: LeapVirtualSportComponent },
      { path: ':slug/--', redirectTo: '' },
      { path: 'loteria', label: 'Loteria', component: LeapVirtualSportComponent, data: { ...data, id: 'lottery' } },
      { path: 'lottery', redirectTo: 'loteria' },
    ],
  },
];
