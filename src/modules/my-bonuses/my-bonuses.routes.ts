import { AcceptNewTermsGuard } from '@modules/accept-new-terms/accept-new-terms.guard';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry, guardSection, guardVisit } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';
import { MyBonusesAvailableComponent } from './my-bonuses-available.component';
import { MyBonusesExpiredComponent } from './my-bonuses-expired.component';
import { MyBonusesFreespinComponent } from './my-bonuses-freespin.component';
import { MyBonusesViewComponent } from './my-bonuses-view.component';

/** The section stands at the empty path, before other pages: it may match nothing but its own two names. */
export const myBonusesRoutes: AppRoutes = [
  {
    path: 'meus-bonus',
    component: UserPagesComponent,
    // A route of its own: guards of one route all run, and the terms would wait although nobody is let in.
    ...guardSection(AuthorizationGuardService),
    children: [
      {
        path: '',
        component: MyBonusesViewComponent,
        data: { subPage: 'my-bonuses' },
        ...guardVisit(AcceptNewTermsGuard),
        ...guardEntry(BreadcrumbsSubPageGuardService, AcceptNewTermsGuard),
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'disponível' },
          { path: 'disponível', component: MyBonusesAvailableComponent },
          { path: 'expirado', component: MyBonusesExpiredComponent },
          { path: 'rodada grátis', component: MyBonusesFreespinComponent },
        ],
      },
    ],
  },
  { path: 'my-bonuses', redirectTo: 'meus-bonus' },
];
