/*
 * Builds the breadcrumb of the current page from four sources: the flattened sports tree, the
 * breadcrumb and sub-page in the store, and the current match. A change in one of them builds the
 * list anew.
 */
import { inject } from '@angular/core';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { Store } from '@ngrx/store';
import { selectSubPage, selectVisibleBreadcrumb } from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';
import { combineLatest, map, Observable } from 'rxjs';

/** The way to the page from the sport down, once the first-generation tree is there. The entries are the menu's own. */
export function injectQuickMenuBreadcrumb(manager: BreadcrumbManager): Observable<readonly Breadcrumb[]> {
  // Relies on `inject`, so the function has to be called in an injection context, such as a
  // constructor or a field.
  const store = inject(Store);
  // Nothing is emitted until all four sources have delivered a value.
  return combineLatest([
    inject(SportsGroupsService).getFlattenedData().pipe(filterNotEmpty()),
    store.select(selectVisibleBreadcrumb),
    store.select(selectSubPage),
    inject(SingleMatchViewService).matchChanged$,
  ]).pipe(
    map(([groups, breadcrumb, subPage, match]) => {
      // Copies, because the calls below return nothing that is used: they work on the entries in
      // place, and the objects selected from the store must not change.
      const entries = manager.overrideLabelsFromSportsGroups(
        breadcrumb.map((entry) => ({ ...entry })),
        groups,
      );
      manager.unSanitizeSportsGroupsLabels(groups, [], [], entries, subPage);
      manager.hideOutrightMatchBreadcrumb(entries, subPage, match);
      manager.unSanitizeMatchLabel(entries, subPage, match);
      // The first entry is left out; a breadcrumb with just one gives an empty list.
      return entries.slice(1);
    }),
  );
}
