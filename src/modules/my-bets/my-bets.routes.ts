import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';
import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { AuthorizationGuardService } from '@modules/shared/services/guards/authorization-guard.service';

/** The list is the user's own; a single bet opens for everybody who has its address. */
export const myBetsRoutes: AppRoutes = [
  {
    path: '',
    label: 'Minhas apostas',
    children: [
      {
        path: '',
        pathMatch: 'full',
        component: PagePlaceholderComponent,
        ...guardEntry(AuthorizationGuardService),
        data: { subPage: 'my-bets' },
      },
      ...pagePlaceholder({ subPage: 'my-bets' }),
    ],
  },
];
