/*
 * Builds the bar's page by looking up just the sports groups that its address names. A page that
 * stays for a moment goes through `lookUp`, which pairs it with its groups, and then through
 * `complete`, which adds the match, the labels and the icons. `complete` runs again whenever the
 * match or the custom page changes, without another lookup. The class also remembers the last long
 * path, which stands in for the path of a match in the bet builder.
 */
import { inject } from '@angular/core';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { ResultsService } from '@modules/core/api/results/results.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { Breadcrumb } from '@store/router/router-state';
import {
  combineLatest,
  connect,
  debounceTime,
  forkJoin,
  map,
  merge,
  Observable,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { mapAlternativeLabels, updateAlternativeLabels, updateResultsBreadcrumbData } from './alternative-labels';
import { BreadcrumbData } from './breadcrumb-data';
import { BreadcrumbManagerApi2Service } from './breadcrumb-manager-api2.service';
import { BreadcrumbPage } from './breadcrumb-page';

/** In milliseconds: a navigation that is followed by another one at once isn't shown. */
const QUIET_TIME = 10;
/** In milliseconds: after it the page shows its labels, so that the path of the last page doesn't stay. */
const LOOKUP_PATIENCE = 500;

type SportsGroups = readonly SportsGroupWithCountApi2[];

export class BreadcrumbDataApi2 extends BreadcrumbData {
  private readonly manager = inject(BreadcrumbManagerApi2Service);
  private readonly icons = new BreadcrumbManager();
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly results = inject(ResultsService);
  private readonly match$ = inject(MatchDetailsStorage).match$;

  /** The way to the last league: a match's page in the bet builder has no path of its own. */
  private leaguePath?: { readonly entries: readonly Breadcrumb[]; readonly sportsGroups: SportsGroups };

  override getPage(): Observable<BreadcrumbPage> {
    // A new page cancels the lookup of the one before, so a late answer can't bring back the path
    // of a page already left.
    const page$ = this.page$.pipe(
      debounceTime(QUIET_TIME),
      switchMap((page) => this.lookUp(page)),
    );
    // Page and groups travel as one pair, so a later match is never combined with the groups of
    // another page.
    return combineLatest([page$, this.match$, this.customPageData$]).pipe(
      map(([[page, sportsGroups], match, customPageData]) =>
        this.complete({ ...page, customPageData }, sportsGroups, match),
      ),
    );
  }

  override checkIfCanNavigate(subPage: string | undefined, entry: Breadcrumb): Observable<boolean> {
    return this.manager.checkIfCanNavigateToSportsGroupApi2(subPage, entry);
  }

  override getLastNotEmptyBreadcrumb(entries: readonly Breadcrumb[]): Breadcrumb | undefined {
    return this.manager.getLastNotEmptyBreadcrumbToSportsGroup(entries);
  }

  private lookUp(page: BreadcrumbPage): Observable<[BreadcrumbPage, SportsGroups]> {
    // Gives one value, when both lookups have ended. `connect` lets the answer be used twice with
    // a single subscription, so nothing is requested twice. An answer after 200 ms stops the
    // timer; one after 700 ms comes second, after the plain page with no groups at 500 ms.
    return forkJoin([
      this.manager.unsanitizeBreadcrumbData(page),
      this.sportsGroups.getSportsGroupsByIds(page.sportsGroupsIds),
    ]).pipe(
      connect((answer$) =>
        merge(
          answer$,
          timer(LOOKUP_PATIENCE).pipe(
            takeUntil(answer$),
            map((): [BreadcrumbPage, SportsGroups] => [page, []]),
          ),
        ),
      ),
    );
  }

  private complete(page: BreadcrumbPage, sportsGroups: SportsGroups, match: MatchApi2 | null): BreadcrumbPage {
    // Names are set before the path is chosen, so a remembered path holds them too. The
    // alternative labels come last because they belong to the path that is shown, which may be the
    // remembered one.
    this.manager.unsanitizeMatchData(page, match);
    updateResultsBreadcrumbData(page, this.results.matches);
    const shown = this.updateBetBuilderBreadcrumbData(page, sportsGroups, !!match);
    updateAlternativeLabels(shown);
    mapAlternativeLabels(shown.breadcrumbData, page.customPageData);
    return shown;
  }

  private updateBetBuilderBreadcrumbData(
    page: BreadcrumbPage,
    sportsGroups: SportsGroups,
    isMatchOpen: boolean,
  ): BreadcrumbPage {
    // Four entries reach down to a league: section, sport, region, league. The groups are kept
    // with them, as the icons of this path can't be found among the groups of a later page.
    if (page.breadcrumbData.length >= 4) {
      this.leaguePath = { entries: page.breadcrumbData, sportsGroups };
    }
    // After a league's page with four entries, a bet builder page with one entry and an open match
    // shows those four. The flag tells `goBack` that the last entry is then the league to return
    // to. With no path remembered, the page keeps its own.
    const isBBMatchView = page.subPage === 'bet-builder' && isMatchOpen && !!this.leaguePath;
    const shown = isBBMatchView && this.leaguePath ? this.leaguePath : { entries: page.breadcrumbData, sportsGroups };
    return {
      ...page,
      isBBMatchView,
      breadcrumbData: shown.entries,
      terminalIconSources: this.icons.extractIconsNameFromSportsGroups(shown.entries, shown.sportsGroups, []),
    };
  }
}
