import { inject, Injectable } from '@angular/core';
import { BetbuilderSportsGroupsCachedTimeService } from '@modules/core/api-cached/betbuilder-sports-groups-cached-time.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { isMatchId } from '@modules/shared/helpers/is-match-id';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import {
  isAboveMatches,
  nameMatchEntry,
  PathMatch,
  showMatchEntry,
} from '@modules/shared/services/navigation/match-entry';
import { Breadcrumb } from '@store/router/router-state';
import { catchError, defaultIfEmpty, EMPTY, forkJoin, map, Observable, of } from 'rxjs';
import { BreadcrumbPage } from './breadcrumb-page';

type SubPage = string | undefined;

const BET_BUILDER = 'bet-builder';
/** The pages whose addresses name sports groups of the offer. */
const SUB_PAGES_WITH_NAMES: readonly SubPage[] = ['pre-matches', 'live', 'results-center', BET_BUILDER];

/** What the breadcrumb knows of the second-generation offer. It looks each sports group up by its id. */
@Injectable({ providedIn: 'root' })
export class BreadcrumbManagerApi2Service {
  /** The pages of sports groups that may be gone. */
  readonly supportedSubPagesWithSportGroups: readonly SubPage[] = ['pre-matches', BET_BUILDER];

  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly betbuilderSportsGroups = inject(BetbuilderSportsGroupsCachedTimeService);

  /** Ends without a value for an entry that should have a group and names none. */
  checkIfCanNavigateToSportsGroupApi2(subPage: SubPage, entry: Breadcrumb): Observable<boolean> {
    return this.supportedSubPagesWithSportGroups.includes(subPage) && entry.routerParams.length > 0
      ? this.sportsGroupFromBreadcrumb(entry, subPage).pipe(
          map((group) => !!group?.id),
          catchError(() => of(false)),
        )
      : of(true);
  }

  /** Where the way back from a page of coming matches ends. */
  getLastNotEmptyBreadcrumbToSportsGroup(entries: readonly Breadcrumb[]): Breadcrumb | undefined {
    return entries.at(-2);
  }

  /** The page once the names of its sports groups are known. */
  unsanitizeBreadcrumbData(page: BreadcrumbPage): Observable<BreadcrumbPage> {
    return SUB_PAGES_WITH_NAMES.includes(page.subPage)
      ? this.unsanitizedBreadcrumbDataForSportsGroups(page.breadcrumbData).pipe(map(() => page))
      : of(page);
  }

  /** Names and shows the entry of the open match. */
  unsanitizeMatchData({ breadcrumbData, subPage }: BreadcrumbPage, match: MatchApi2 | null): void {
    if (SUB_PAGES_WITH_NAMES.includes(subPage)) {
      this.unSanitizeMatchLabel(breadcrumbData, subPage, match);
      this.hideOutrightMatchBreadcrumb(breadcrumbData, subPage, match);
    }
  }

  /** The entries once every group has been looked up. One that can't be found keeps its entry's label. */
  unsanitizedBreadcrumbDataForSportsGroups(entries: readonly Breadcrumb[]): Observable<readonly Breadcrumb[]> {
    const names = entries.map((entry) =>
      this.sportsGroupFromBreadcrumb(entry).pipe(
        map((group) => {
          entry.unsanitizedLabel = group?.name;
        }),
        catchError(() => of(undefined)),
        defaultIfEmpty(undefined),
      ),
    );
    return forkJoin(names).pipe(
      defaultIfEmpty([]),
      map(() => entries),
    );
  }

  /** The match of the page that the entries lead to. */
  getBreadcrumbMatchId(entries: readonly Breadcrumb[], subPage: SubPage): string | null {
    return isAboveMatches(entries, subPage) ? null : (entries.at(-1)?.routerParams.findLast(isMatchId) ?? null);
  }

  unSanitizeMatchLabel(
    entries: readonly Breadcrumb[],
    subPage: SubPage,
    match?: MatchApi2 | null,
  ): readonly Breadcrumb[] {
    return nameMatchEntry(entries, this.getBreadcrumbMatchId(entries, subPage), toPathMatch(match));
  }

  hideOutrightMatchBreadcrumb(entries: readonly Breadcrumb[], subPage: SubPage, match?: MatchApi2 | null): void {
    showMatchEntry(entries, subPage, this.getBreadcrumbMatchId(entries, subPage), toPathMatch(match));
  }

  private sportsGroupFromBreadcrumb(
    entry: Breadcrumb,
    subPage?: SubPage,
  ): Observable<SportsGroupWithCountApi2 | undefined> {
    const id = BreadcrumbManager.extractLastSportsGroupId(entry);
    if (!id) {
      return EMPTY;
    }
    return subPage === BET_BUILDER
      ? this.betbuilderSportsGroups.getByIdCachedTime(id)
      : this.sportsGroups.getSportsGroupById(id);
  }
}

function toPathMatch(match: MatchApi2 | null | undefined): PathMatch | undefined {
  if (!match) {
    return undefined;
  }
  const { id, home, away } = match;
  return { id, home: home[0] ?? '', away: away[0] ?? '', isOutright: home.length > 0 && away.length === 0 };
}
