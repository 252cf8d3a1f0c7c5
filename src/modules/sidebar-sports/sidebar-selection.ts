import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { groupPrefix } from '@modules/core/api-repository/section-prefix';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { PageService } from '@modules/shared/services/page/page.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { StoredMatches } from '@modules/shared/services/storage/stored-matches';
import { take } from 'rxjs';
import { getAllSelectedIds, replaceIds, SelectedIds } from './selected-ids';
import { SidebarSportsService } from './sidebar-sports.service';

export type MatchId = Match['id'];

/** How many milliseconds after the last tick the page goes to its top. */
const TIME_TO_SCROLL = 1500;

/** The leagues and live matches that are ticked in the sidebar, and the ways to the pages that show them. */
export abstract class SidebarSelection {
  readonly selectedLeaguesIds: SelectedIds<number> = new Map();
  readonly selectedMatchesIds: SelectedIds<MatchId> = new Map();
  /** For the view of several matches side by side. */
  readonly selectedMultiMatchesIds: SelectedIds<MatchId> = new Map();

  protected readonly sidebar = inject(SidebarSportsService);
  private readonly esport = inject(EsportService);
  private readonly page = inject(PageService);
  private readonly router = inject(Router);
  private readonly scrollManager = inject(PageScrollManagerService);
  private readonly stored = new StoredMatches(LocalStorageNamespace.STANDARD_SINGLE_VIEW);
  private scrollTimer?: ReturnType<typeof setTimeout>;

  getAllSelectedLeaguesIds(): readonly number[] {
    return getAllSelectedIds(this.selectedLeaguesIds);
  }

  getAllSelectedMatchesIds(viewType: SingleViewType): readonly MatchId[] {
    return getAllSelectedIds(
      viewType === SingleViewType.multi ? this.selectedMultiMatchesIds : this.selectedMatchesIds,
    );
  }

  /** To the page of the ticked leagues. The page stays where it is until the user has ticked the last one. */
  checkNavigationForSelectedLeagues(): void {
    this.scrollManager.preventScroll();
    this.clearTimer();
    this.scrollTimer = setTimeout(() => this.scrollManager.checkIfShouldScroll(), TIME_TO_SCROLL);
    this.esport.isFromEsport$
      .pipe(take(1))
      .subscribe((isFromEsport) => this.navigateToSelectedLeaguesMiddleware(isFromEsport));
  }

  navigateToSelectedLeaguesMiddleware(isFromEsport: boolean): void {
    const { esport, prematch } = OpenSportsGroupNavigationTypes;
    const section = groupPrefix(isFromEsport || this.page.subPage === 'esport' ? esport : prematch);
    const leagues = this.getAllSelectedLeaguesIds().join(',');
    void (leagues
      ? this.router.navigate([section, 'multiple--'], { queryParams: { leagues } })
      : this.router.navigate([section]));
  }

  /** To the page of the ticked live matches. Those of the standard view are there again at the next visit. */
  checkNavigationForSelectedMatches(): void {
    const viewType = this.sidebar.singleViewType;
    const ids = this.getAllSelectedMatchesIds(viewType);
    const matches = ids.join(',');
    if (viewType === SingleViewType.multi) {
      void this.router.navigate(['/en/live/multi-single'], { queryParams: { matches } });
    } else {
      this.stored.keep(ids);
      void this.router.navigate(['/en/live/multiple--'], { queryParams: { matches } });
    }
  }

  clearTimer(): void {
    clearTimeout(this.scrollTimer);
  }

  /** The matches that a page's address names take the place of those that were ticked. No page opens. */
  replaceMatches(viewType: SingleViewType, matches: readonly Match[]): void {
    const selected = viewType === SingleViewType.multi ? this.selectedMultiMatchesIds : this.selectedMatchesIds;
    replaceIds(
      selected,
      matches.flatMap(({ id, sportsGroups: [sport] }) => (sport ? [[sport.id, id]] : [])),
    );
  }

  /** The same for leagues. */
  replaceLeagues(leagues: readonly SportsGroup[]): void {
    replaceIds(
      this.selectedLeaguesIds,
      leagues.map(({ id, parentId }) => [parentId ?? 0, id]),
    );
  }

  clearSelectedData(): void {
    this.selectedLeaguesIds.clear();
    this.selectedMatchesIds.clear();
    this.selectedMultiMatchesIds.clear();
  }
}
