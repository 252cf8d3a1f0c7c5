/*
 * Maps the addresses of the section to pages drawn in the outlet of `MyBetsComponent`. The list
 * lies two entries deep: authorization is asked for on the outer one, accepted terms on the inner
 * one, and leaving it asks two more guards. The pages of a single bet are siblings of that branch,
 * so neither entry applies to them. Both redirects stand ahead of `:id`, since the router takes
 * the first match and would otherwise read `my-bets` as the id of a bet.
 */
import { mapToCanDeactivate } from '@angular/router';
import { AcceptNewTermsGuard } from '@modules/accept-new-terms/accept-new-terms.guard';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry, guardSection } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { MyBetsDetailsComponent } from './details/my-bets-details.component';
import { MyBetsSystemCombinationDetailsComponent } from './details/my-bets-system-combination-details.component';
import { MyBetsListLeaveGuard } from './list/my-bets-list-leave.guard';
import { MyBetsListComponent } from './list/my-bets-list.component';
import { MyBetsComponent } from './my-bets.component';

/**
 * Shared by the routes below. Only the section route adds `itemsPerPage`, because
 * `MyBetsComponent` reads it from the snapshot of its own route.
 */
const data = { subPage: 'my-bets' };

/** The list is the user's own; a single bet opens for everybody who has its address. */
export const myBetsRoutes: AppRoutes = [
  {
    path: '',
    component: MyBetsComponent,
    ...guardSection(BreadcrumbsSubPageGuardService),
    data: { ...data, itemsPerPage: 20 },
    children: [
      { path: 'minhas-apostas', pathMatch: 'full', redirectTo: '' },
      { path: 'my-bets', redirectTo: '' },
      {
        path: '',
        label: 'Minhas apostas',
        children: [
          {
            path: '',
            pathMatch: 'full',
            ...guardEntry(AuthorizationGuardService),
            data,
            children: [
              // The guards of one route are asked all at once: here, visitors who are sent to sign in meet no other.
              {
                path: '',
                component: MyBetsListComponent,
                ...guardEntry(AcceptNewTermsGuard),
                canDeactivate: mapToCanDeactivate([MyBetsListLeaveGuard, AcceptNewTermsGuard]),
                data,
              },
            ],
          },
          { path: ':id', component: MyBetsDetailsComponent, data },
          { path: ':id/:id', component: MyBetsSystemCombinationDetailsComponent, data },
        ],
      },
    ],
  },
];
