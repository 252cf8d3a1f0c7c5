/*
 * Leads the empty path, relative to where these routes are mounted, to the landing page.
 */
import { BlockHeadlessGuard } from '@modules/cms-headless/guards/block-headless.guard';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { PromoCodeLandingPageComponent } from './promo-code-landing-page.component';

/**
 * The data stands after the spread, so it wins over a key of that name from there.
 */
export const promoCodeLandingPageRoutes: AppRoutes = [
  {
    path: '',
    component: PromoCodeLandingPageComponent,
    ...guardEntry(BlockHeadlessGuard),
    data: { subPage: 'promo-code' },
  },
];
