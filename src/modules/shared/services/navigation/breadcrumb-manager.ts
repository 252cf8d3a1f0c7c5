import { ResultSport } from '@modules/core/api/results/result-records';
import { Breadcrumb } from '@store/router/router-state';
import { NavigateFromTypes } from '../../enums/navigate-from-types.enum';
import { Match } from '../../models/match';
import { SportsGroup } from '../../models/sports-group';
import { isAboveMatches, nameMatchEntry, PathMatch, showMatchEntry } from './match-entry';

type SubPage = string | undefined;

/** Pages whose addresses hold no names of sports groups. */
const PLAIN_SUB_PAGES: readonly SubPage[] = ['my-bets', 'my-bets-detail', 'promotions'];
const SUB_PAGES_WITH_SPORTS_GROUPS: readonly SubPage[] = ['pre-matches', 'live', 'results-center', 'virtual'];

/**
 * Turns entries of the breadcrumb into what the user sees, and into the way to their pages. What it reads of sports
 * groups and matches is the first generation's; names and visibility are written into the given entries.
 */
export class BreadcrumbManager {
  private sportsGroups: ReadonlyMap<number, SportsGroup> = new Map();

  /** The groups on the way to the entry's page, from the sport down. Names and texts among the parameters drop out. */
  static extractSportsGroupsIds(entry: Pick<Breadcrumb, 'routerParams'> | undefined): number[] {
    return entry?.routerParams.map(Number).filter((id) => !Number.isNaN(id)) ?? [];
  }

  /** The group whose page the entry leads to. */
  static extractLastSportsGroupId(entry: Pick<Breadcrumb, 'routerParams'> | undefined): number | undefined {
    return BreadcrumbManager.extractSportsGroupsIds(entry).at(-1) || undefined;
  }

  setFlattenedSportsGroup(groups: readonly SportsGroup[]): void {
    this.sportsGroups = new Map(groups.map((group) => [group.id, group]));
  }

  unSanitizeSportsGroupsLabels(
    groups: readonly SportsGroup[],
    resultsGroups: readonly ResultSport[],
    virtualGroups: readonly ResultSport[],
    entries: readonly Breadcrumb[],
    subPage: SubPage,
  ): readonly Breadcrumb[] {
    const sources = subPage === 'virtual' ? [virtualGroups] : [groups, resultsGroups];
    for (const entry of SUB_PAGES_WITH_SPORTS_GROUPS.includes(subPage) ? entries : []) {
      const groupId = BreadcrumbManager.extractLastSportsGroupId(entry);
      if (groupId) {
        entry.unsanitizedLabel = sources.flat().find(({ id }) => Number(id) === groupId)?.name;
      }
    }
    return entries;
  }

  /** The match of the page that the entries lead to. */
  getBreadcrumbMatchId(entries: readonly Breadcrumb[], subPage: SubPage): number | null {
    return isAboveMatches(entries, subPage)
      ? null
      : (BreadcrumbManager.extractLastSportsGroupId(entries.at(-1)) ?? null);
  }

  unSanitizeMatchLabel(entries: readonly Breadcrumb[], subPage: SubPage, match?: Match | null): readonly Breadcrumb[] {
    return nameMatchEntry(entries, this.getBreadcrumbMatchId(entries, subPage), toPathMatch(match));
  }

  hideOutrightMatchBreadcrumb(entries: readonly Breadcrumb[], subPage: SubPage, match?: Match | null): void {
    showMatchEntry(entries, subPage, this.getBreadcrumbMatchId(entries, subPage), toPathMatch(match));
  }

  /** The entries of sports groups with the groups' own labels, as copies. */
  overrideLabelsFromSportsGroups(
    entries: readonly Breadcrumb[],
    groups: readonly Pick<SportsGroup, 'id' | 'label'>[],
  ): Breadcrumb[] {
    const ids = BreadcrumbManager.extractSportsGroupsIds(entries.at(-1));
    const firstOfGroups = entries.length - ids.length;
    return entries.map((entry, index) =>
      index < firstOfGroups
        ? entry
        : { ...entry, label: groups.find(({ id }) => id === ids[index - firstOfGroups])?.label ?? entry.label },
    );
  }

  /** For every group on the way to the page: its icon, which has the group's label as its name. */
  extractIconsNameFromSportsGroups(
    entries: readonly Breadcrumb[],
    groups: readonly Pick<SportsGroup, 'id' | 'label'>[] | null | undefined,
    fallbackGroups: readonly Pick<ResultSport, 'id' | 'label'>[],
  ): Map<number, string> {
    const labelOf = (groupId: number) =>
      [...(groups ?? []), ...fallbackGroups].find(({ id }) => Number(id) === groupId)?.label ?? '';
    return new Map(BreadcrumbManager.extractSportsGroupsIds(entries.at(-1)).map((id) => [id, labelOf(id)]));
  }

  /** The router commands of the entry's page. The address names the groups first; the entry has their ids first. */
  getSeoRouterParams(
    { routerPath, routerParams }: Pick<Breadcrumb, 'routerPath' | 'routerParams'>,
    subPage: SubPage,
  ): string[] {
    if (PLAIN_SUB_PAGES.includes(subPage) || routerParams.length === 0) {
      return [routerPath, ...routerParams];
    }
    const half = Math.floor(routerParams.length / 2);
    return [routerPath, ...routerParams.slice(half), '--', ...routerParams.slice(0, half)];
  }

  getSportsGroupFromBreadcrumb(entry: Breadcrumb): SportsGroup | undefined {
    return this.sportsGroups.get(BreadcrumbManager.extractLastSportsGroupId(entry) ?? 0);
  }

  /** A page with a single entry would lead straight on again, so it isn't opened. */
  checkIfCanNavigateToSportsGroup(subPage: SubPage, entry: Breadcrumb): boolean {
    if (subPage !== 'pre-matches' || entry.routerParams.length === 0) {
      return true;
    }
    const { childrenCount = 0, count } = this.getSportsGroupFromBreadcrumb(entry) ?? {};
    const hasSeveralEntries = childrenCount > 1 || (count?.prematch ?? 0) > 1;
    return hasSeveralEntries && entry.fragment !== NavigateFromTypes.NAVIGATE_FROM_SINGLE_SPORTS_GROUP;
  }

  /** Where the way back from a page of coming matches ends. */
  getLastNotEmptyBreadcrumbToSportsGroup(entries: readonly Breadcrumb[]): Breadcrumb | undefined {
    return entries.slice(0, -1).findLast((entry) => this.checkIfCanNavigateToSportsGroup('pre-matches', entry));
  }
}

function toPathMatch(match: Match | null | undefined): PathMatch | undefined {
  if (!match) {
    return undefined;
  }
  const { home = '', away = '' } = match.participants ?? {};
  return { id: match.id, home, away, isOutright: !!home && !away };
}
