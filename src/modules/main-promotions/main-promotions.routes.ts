/*
 * Leads the addresses of the promotions section to their pages, which share one sub-page label.
 * Completed promotions answer to two names and are guarded, while the current list and its details
 * go to wrappers that pick the content service.
 */
import { BlockHeadlessGuard } from '@modules/cms-headless/guards/block-headless.guard';
import { CompletedPromotionsDetailsComponent } from '@modules/promotions/completed-promotions-details.component';
import { CompletedPromotionsComponent } from '@modules/promotions/completed-promotions.component';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { PromotionDetailsWrapperComponent } from './promotion-details-wrapper.component';
import { PromotionListWrapperComponent } from './promotion-list-wrapper.component';

const subPage = 'promotions';

/**
 * Gives a list and its details for one name: `completed-promotions` and
 * `completed-promotions/:id`.
 */
const completedPromotions = (path: string): AppRoutes => [
  {
    path,
    component: CompletedPromotionsComponent,
    ...guardEntry(BlockHeadlessGuard),
    data: { hideBreadcrumb: true, subPage },
  },
  {
    path: `${path}/:id`,
    component: CompletedPromotionsDetailsComponent,
    ...guardEntry(BlockHeadlessGuard),
    data: { subPage },
  },
];

/**
 * The router takes the first match, so the fixed names must stand before `:slugName`, which would
 * otherwise take `completed-promotions` for a slug.
 */
export const mainPromotionsRoutes: AppRoutes = [
  ...completedPromotions('promocoes-concluidas'),
  ...completedPromotions('completed-promotions'),
  {
    path: '',
    pathMatch: 'full',
    component: PromotionListWrapperComponent,
    data: { hideColumnsOnHeadless: true, hideBreadcrumb: true, subPage },
  },
  {
    path: ':slugName',
    component: PromotionDetailsWrapperComponent,
    data: { hideColumnsOnHeadless: true, subPage },
  },
];
