/*
 * Maps the empty path to the section and, below it, a slug, a literal '--' and a wallet id to one
 * game, which is drawn in the section's outlet while its menu stays.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { BreadcrumbsSubPageGuardService } from '@modules/shared/services/guards/breadcrumbs-sub-page-guard.service';
import { VirtualGameCardsGamePageComponent } from './virtual-game-cards-game-page.component';
import { VirtualGameCardsComponent } from './virtual-game-cards.component';

export const virtualGameCardsPageRoutes: AppRoutes = [
  {
    path: '',
    component: VirtualGameCardsComponent,
    ...guardSection(BreadcrumbsSubPageGuardService),
    data: { subPage: 'games' },
    children: [
      {
        path: ':virtualGameCardsNameSlug/--/:virtualGameCardsWalletId',
        component: VirtualGameCardsGamePageComponent,
      },
    ],
  },
];
