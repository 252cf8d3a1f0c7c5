import { CustomPageData } from '@modules/custom-page/custom-page-events.service';
import { createSelector } from '@ngrx/store';
import {
  selectBreadcrumbWithoutBlacklisted,
  selectPenultimateBreadcrumb,
  selectRouteData,
  selectRouterUrl,
  selectSubPage,
  selectUrlPartsWithoutQueryAndFragment,
  selectVisibleBreadcrumbWithoutBlacklisted,
} from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';

/** What the breadcrumb bar shows of one navigation. The entries are the store's own; the list may be changed. */
export interface BreadcrumbPage {
  readonly breadcrumbData: readonly Breadcrumb[];
  /** With those that the bar leaves out at the end. */
  readonly breadcrumbDataWithoutBlacklistedLabels: readonly Breadcrumb[];
  readonly goBackBreadcrumb?: Breadcrumb;
  readonly subPage?: string;
  readonly subPageParent?: string;
  readonly url: string;
  /** The sports groups of the address. */
  readonly sportsGroupsIds: readonly number[];
  /** The icon of each sports group on the path, by its id. */
  readonly terminalIconSources: ReadonlyMap<number, string>;
  /** The page shows a match of the bet builder, below the path by which the user came. */
  readonly isBBMatchView: boolean;
  readonly customPageData?: CustomPageData;
}

/** One value a navigation, before anything is known of its sports groups. */
export const selectBreadcrumbPage = createSelector(
  selectVisibleBreadcrumbWithoutBlacklisted,
  selectBreadcrumbWithoutBlacklisted,
  selectPenultimateBreadcrumb,
  selectSubPage,
  selectRouteData,
  selectRouterUrl,
  selectUrlPartsWithoutQueryAndFragment,
  (
    breadcrumbData,
    breadcrumbDataWithoutBlacklistedLabels,
    goBackBreadcrumb,
    subPage,
    routeData,
    url,
    urlParts,
  ): BreadcrumbPage => ({
    breadcrumbData,
    breadcrumbDataWithoutBlacklistedLabels,
    goBackBreadcrumb,
    subPage,
    subPageParent: routeData?.subPageParent,
    url,
    sportsGroupsIds: urlParts.map(Number).filter((part) => !Number.isNaN(part)),
    terminalIconSources: new Map(),
    isBBMatchView: false,
  }),
);
