/*
 * Opens a partner's landing page by its slug, behind the headless guard.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { OnlyHeadlessGuard } from '../../guards/only-headless.guard';
import { LandingsAffiliateConfigurableStandardViewComponent } from './landings-affiliate-configurable-standard-view.component';

/**
 * Without a slug nothing here matches. The parameter name is the key that injectSlugName reads.
 */
export const landingsAffiliateConfigurableStandardViewRoutes: AppRoutes = [
  {
    path: ':slugName',
    component: LandingsAffiliateConfigurableStandardViewComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'affiliate' },
    ...guardEntry(OnlyHeadlessGuard),
  },
];
