/*
 * Derives what the app wants to know about the current page from the store's "router" slice.
 * Address selectors build on each other: raw parts lose the dialog, then the query, then the
 * fragment. Breadcrumb selectors cut the last entry and unwanted labels. Results are memoized by
 * reference, so writing into an entry in place recomputes nothing; a new navigation does, because
 * it replaces the state.
 */
import { DefaultUrlSerializer, PRIMARY_OUTLET } from '@angular/router';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { Breadcrumb } from './router/router-state';
import { RouterSlice } from './router/router.reducer';

const selectState = createSelector(createFeatureSelector<RouterSlice>('router'), ({ state }) => state);
const selectLastBreadcrumb = createSelector(selectState, ({ lastBreadcrumb }) => lastBreadcrumb);
const selectLabelsBlacklist = createSelector(selectState, ({ labelsBlacklist }) => labelsBlacklist);
const selectRawUrlParts = createSelector(selectState, ({ urlParts }) => urlParts);

export const selectRouterUrl = createSelector(selectState, ({ url }) => url);
export const selectRouterParams = createSelector(selectState, ({ params }) => params);
export const selectQueryParams = createSelector(selectState, ({ queryParams }) => queryParams);

/** The parts of the address, without the open dialog. A query or fragment stays with the part that it follows. */
export const selectUrlParts = createSelector(selectRawUrlParts, (parts) =>
  joinDialogParts(parts).map(withoutDialog).filter(Boolean),
);
export const selectUrlPartsWithoutQuery = createSelector(selectUrlParts, (parts) => cutBefore('?', parts));
export const selectUrlPartsWithoutQueryAndFragment = createSelector(selectUrlPartsWithoutQuery, (parts) =>
  cutBefore('#', parts),
);

const addresses = new DefaultUrlSerializer();
/** The decoded path of the page itself, without query, fragment and dialogs; empty before the first navigation. */
export const selectPageSegments = createSelector(selectRouterUrl, selectRawUrlParts, (url, parts) => {
  // Parsing the whole url keeps slashes in a query or dialog out of the path. Empty parts mean
  // that no navigation was written yet: even "/" gives one empty part.
  const page = parts.length > 0 ? addresses.parse(url).root.children[PRIMARY_OUTLET] : undefined;
  return (page?.segments ?? []).map(({ path }) => path).filter(Boolean);
});

export const selectSubPage = createSelector(selectState, ({ subPage }) => subPage);
export const selectSubSubPage = createSelector(selectState, ({ getSubSubPage }) => getSubSubPage);
export const selectIsEsport = createSelector(selectSubPage, (subPage) => subPage === 'esport');
export const selectRouteData = createSelector(selectState, ({ routeData }) => routeData);

export const selectBreadcrumb = createSelector(selectState, ({ breadcrumb }) => breadcrumb);
export const selectIsLastBreadcrumbVisible = createSelector(
  selectState,
  ({ isLastBreadcrumbVisible }) => isLastBreadcrumbVisible,
);
export const selectShouldShowBreadcrumbBackButton = createSelector(
  selectState,
  ({ shouldShowBreadcrumbBackButton }) => shouldShowBreadcrumbBackButton,
);
export const selectBreadcrumbAndSubPage = createSelector(selectBreadcrumb, selectSubPage, (breadcrumb, subPage) => ({
  breadcrumb,
  subPage,
}));
export const selectLastBreadcrumbAndSubPage = createSelector(
  selectLastBreadcrumb,
  selectSubPage,
  (lastBreadcrumb, subPage) => ({ lastBreadcrumb, subPage }),
);
/**
 * The flag comes from the last kept route, not from the entries' own visible field.
 */
export const selectVisibleBreadcrumb = createSelector(
  selectBreadcrumb,
  selectIsLastBreadcrumbVisible,
  (breadcrumb, isLastVisible) => (isLastVisible ? breadcrumb : breadcrumb.slice(0, -1)),
);
/**
 * The last entry goes first, then the labels. The other order would lose one entry too many when
 * the last label is itself unwanted.
 */
export const selectVisibleBreadcrumbWithoutBlacklisted = createSelector(
  selectVisibleBreadcrumb,
  selectLabelsBlacklist,
  withoutLabels,
);
/** Whether the page has a bar with the way to it. */
export const selectHasBreadcrumbBar = createSelector(
  selectVisibleBreadcrumbWithoutBlacklisted,
  selectRouteData,
  (breadcrumb, data) => breadcrumb.length > 0 && data?.['hideBreadcrumb'] !== true,
);
export const selectBreadcrumbWithoutBlacklisted = createSelector(
  selectBreadcrumb,
  selectLabelsBlacklist,
  withoutLabels,
);
export const selectPenultimateBreadcrumb = createSelector(selectBreadcrumb, (breadcrumb) => breadcrumb.at(-2));
export const selectLastBreadcrumbRouterPath = createSelector(selectLastBreadcrumb, (entry) => entry?.routerPath);

function withoutLabels(breadcrumb: readonly Breadcrumb[], labels: readonly string[]): readonly Breadcrumb[] {
  return breadcrumb.filter(({ label }) => !labels.includes(label));
}

/** A dialog's own path may have several parts, as in "(modal:bet-detail/12)": they belong together. */
function joinDialogParts(parts: readonly string[]): string[] {
  const joined: string[] = [];
  for (const part of parts) {
    const last = joined.at(-1);
    // An unclosed "(" means that the dialog continues: "ajuda(modal:bet-detail", "1" and "2)?a=1"
    // become one part. Without brackets both indexes are -1 and the next part stands alone.
    if (last !== undefined && last.lastIndexOf('(') > last.lastIndexOf(')')) {
      joined[joined.length - 1] = `${last}/${part}`;
    } else {
      joined.push(part);
    }
  }
  return joined;
}

function withoutDialog(part: string): string {
  // Only a part containing "modal" is decoded: "ao%20vivo(modal:login)" becomes "ao vivo", while
  // other parts stay encoded.
  return part.includes('modal') ? decodeURIComponent(part).replace(/ *\([^)]*\) */g, '') : part;
}

function cutBefore(mark: string, parts: readonly string[]): string[] {
  // A part that starts with the mark becomes empty and is dropped, as "#topo" is.
  return parts.map((part) => part.split(mark, 1)[0] ?? '').filter(Boolean);
}
