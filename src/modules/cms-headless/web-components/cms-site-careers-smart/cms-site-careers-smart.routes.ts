/*
 * Maps the bare address to the list of jobs and one further segment to a single job.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { OnlyHeadlessGuard } from '../../guards/only-headless.guard';
import { CmsSiteCareersDetailsSmartComponent } from './cms-site-careers-details-smart.component';
import { CmsSiteCareersSmartComponent } from './cms-site-careers-smart.component';

/**
 * Both routes spread this object, so they share one data object and the same guard.
 */
const page = { data: { hideColumnsOnHeadless: true, subPage: 'career' }, ...guardEntry(OnlyHeadlessGuard) };

/**
 * The parameter name has to stay the one that injectSlugName reads.
 */
export const cmsSiteCareersSmartRoutes: AppRoutes = [
  { path: '', pathMatch: 'full', component: CmsSiteCareersSmartComponent, ...page },
  { path: ':slugName', component: CmsSiteCareersDetailsSmartComponent, ...page },
];
