/*
 * Opens an editors' landing page by its slug, behind the headless guard.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { OnlyHeadlessGuard } from '../../guards/only-headless.guard';
import { CmsSiteConfigurableSmartComponent } from './cms-site-configurable-smart.component';

/**
 * The parameter has to be called slugName, the key that injectSlugName looks up.
 */
export const cmsSiteConfigurableSmartRoutes: AppRoutes = [
  {
    path: ':slugName',
    component: CmsSiteConfigurableSmartComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'lp' },
    ...guardEntry(OnlyHeadlessGuard),
  },
];
