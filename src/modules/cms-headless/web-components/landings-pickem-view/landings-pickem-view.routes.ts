/*
 * Opens the pick'em game at the bare path.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { OnlyHeadlessGuard } from '../../guards/only-headless.guard';
import { LandingsPickemViewComponent } from './landings-pickem-view.component';

/**
 * The guard leads to the home page in editions where cmsHeadlessApiEnabled is off.
 */
export const landingsPickemViewRoutes: AppRoutes = [
  {
    path: '',
    component: LandingsPickemViewComponent,
    data: { hideColumnsOnHeadless: true, subPage: 'pickem' },
    ...guardEntry(OnlyHeadlessGuard),
  },
];
