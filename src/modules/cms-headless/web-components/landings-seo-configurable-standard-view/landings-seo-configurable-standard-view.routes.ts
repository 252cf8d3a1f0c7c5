/*
 * Opens a search landing page by its slug, behind the headless guard.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { OnlyHeadlessGuard } from '../../guards/only-headless.guard';
import { LandingsSeoConfigurableStandardViewComponent } from './landings-seo-configurable-standard-view.component';

/**
 * The slug is a single segment, and its name has to match the key in injectSlugName.
 */
export const landingsSeoConfigurableStandardViewRoutes: AppRoutes = [
  {
    path: ':slugName',
    component: LandingsSeoConfigurableStandardViewComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'lps' },
    ...guardEntry(OnlyHeadlessGuard),
  },
];
