/*
 * Builds the bar's page from the flattened list of all sports groups, held in memory. Each change
 * of the page, the groups, the results' sports, the match or the custom page runs the same chain:
 * name the entries, shorten the path of a game, apply alternative labels, collect the icons. The
 * manager keeps the groups from that chain, and `checkIfCanNavigate` relies on them later.
 */
import { inject } from '@angular/core';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { ResultsService } from '@modules/core/api/results/results.service';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { Breadcrumb } from '@store/router/router-state';
import { combineLatest, map, Observable, of, startWith } from 'rxjs';
import { mapAlternativeLabels, updateResultsBreadcrumbData } from './alternative-labels';
import { BreadcrumbData } from './breadcrumb-data';
import { BreadcrumbPage } from './breadcrumb-page';

export class BreadcrumbDataApi1 extends BreadcrumbData {
  private readonly manager = new BreadcrumbManager();
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly results = inject(ResultsService);
  private readonly matchChanged$ = inject(SingleMatchViewService).matchChanged$;

  override getPage(): Observable<BreadcrumbPage> {
    // Nothing comes out until every source has given a value, so the bar waits for groups that
    // aren't empty and for `matchChanged$`.
    return combineLatest([
      this.page$,
      this.sportsGroups.getFlattenedData().pipe(filterNotEmpty()),
      // The way back doesn't wait for names that few pages need.
      this.results.getSports$.pipe(startWith([])),
      this.results.virtualSports$.pipe(startWith([])),
      this.matchChanged$,
      this.customPageData$,
    ]).pipe(
      map(([page, groups, resultsGroups, virtualGroups, match, customPageData]) => {
        const { breadcrumbData: entries, subPage } = page;
        // Handed over on each run, because `checkIfCanNavigate` asks the same manager without
        // passing any groups.
        this.manager.setFlattenedSportsGroup(groups);
        this.manager.unSanitizeSportsGroupsLabels(groups, resultsGroups, virtualGroups, entries, subPage);
        this.manager.hideOutrightMatchBreadcrumb(entries, subPage, match);
        this.manager.unSanitizeMatchLabel(entries, subPage, match);
        const breadcrumbData = handleGameCardsBreadcrumbDataWithoutMenu(entries, subPage);
        updateResultsBreadcrumbData(page, this.results.matches);
        mapAlternativeLabels(breadcrumbData, customPageData);
        // Takes the full `entries`, not the shortened path.
        const terminalIconSources = this.manager.extractIconsNameFromSportsGroups(entries, groups, resultsGroups);
        // A new object each time: entries are changed in place, and a signal holding the same page
        // object would not notify the bar.
        return { ...page, breadcrumbData, terminalIconSources, customPageData };
      }),
    );
  }

  override checkIfCanNavigate(subPage: string | undefined, entry: Breadcrumb): Observable<boolean> {
    // The answer is known at once; it is wrapped so that the navigator can treat both sources
    // alike.
    return of(this.manager.checkIfCanNavigateToSportsGroup(subPage, entry));
  }

  override getLastNotEmptyBreadcrumb(entries: readonly Breadcrumb[]): Breadcrumb | undefined {
    return this.manager.getLastNotEmptyBreadcrumbToSportsGroup(entries);
  }
}

/** A game's page has no menu to go back to, so the section leads to the game itself. */
function handleGameCardsBreadcrumbDataWithoutMenu(
  entries: readonly Breadcrumb[],
  subPage: string | undefined,
): readonly Breadcrumb[] {
  const [section, game] = entries;
  if (subPage !== 'games' || !section || !game) {
    return entries;
  }
  // Changes the entry itself, while `slice` below leaves the array whole. A later run therefore
  // finds section and game again and gives the same result: of section and game, only the section
  // stays, with the game's path.
  section.routerPath = game.routerPath;
  return entries.slice(0, -1);
}
