/*
 * Builds router commands for the pages of sports groups and turns them into addresses or opens
 * them. For an id, the group and its parents are looked up one after another and paired with the
 * section's prefix; a match already carries its groups and needs no lookup. `buildCommands` joins
 * prefix, names and ids for every way in. The `getLink` methods have the router write the result
 * as text, and `openSportsGroupFromAnywhere` navigates with it.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { Helper } from '@modules/shared/helpers/helper';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { Store } from '@ngrx/store';
import { selectLastBreadcrumbRouterPath } from '@store/router.selector';
import { expand, filter, map, Observable, of, OperatorFunction, take, takeUntil, toArray, zip } from 'rxjs';
import { CLASSIC_OFFER } from '../api/classic-offer';
import { BetbuilderRepository } from './betbuilder-repository.service';
import { leavesPage } from './leaves-page';
import { groupPrefix, offerPrefix, PRE_MATCHES_PREFIX } from './section-prefix';
import { SportsGroupLink, SportsGroupNavigation } from './sports-group-navigation';
import { SportsGroupsRepository } from './sports-groups-repository.service';

type Group = Pick<SportsGroupApi2, 'id' | 'name'>;
/** Without a type the current section stays. */
type NavigationType = OpenSportsGroupNavigationTypes | null;

/** The groups from the discipline down, and the section's address. */
type PathBelowPrefix = readonly [path: readonly Group[], prefix: string];

/** The page of the popular sports stands beside their own pages, not above them. */
const POPULAR_PAGE = /\/+popular\/$/;

/**
 * From the top down. The order is a rule: the path to a level is cut from the start of this list.
 */
const LEVELS = ['discipline', 'region', 'league'] as const;

/**
 * Addresses of the pages of sports groups: the names from the discipline down, "--", then the ids.
 * A screen that provides `BetbuilderRepository` provides this class too: it then walks the bet builder's tree.
 */
@Injectable({ providedIn: 'root' })
export class SportsGroupsApi2Service {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly classic = inject(CLASSIC_OFFER);
  /**
   * `optional` gives null instead of an error where nobody provides the bet builder's repository,
   * and the main tree steps in.
   */
  private readonly repository = inject(BetbuilderRepository, { optional: true }) ?? inject(SportsGroupsRepository);

  /** Ends without a value when there is no group. */
  buildNavigatorToSportsGroup(
    groupId: number | null,
    type: NavigationType = null,
    navigationExtras?: NavigationExtras,
  ): Observable<SportsGroupNavigation> {
    // Group 33 below 1 in the pre-match section gives the prefix, both names, "--", 1 and 33. The
    // prefix comes from `groupPrefix`, so esport and the bet builder have sections of their own
    // here.
    return this.repository.getSportsGroupById(groupId).pipe(
      this.zipNavigationWithSportsGroupsTree(this.getPrefix(type, groupPrefix)),
      map(([path, prefix]) => ({ commands: buildCommands(prefix, path), navigationExtras })),
    );
  }

  /** To each of the groups, which all stand below the parent; those of the top level have none. */
  buildNavigatorToMultipleSportsGroups(
    groups: readonly Group[],
    parentId: number | null,
    type: NavigationType = null,
    navigationExtras?: NavigationExtras,
  ): Observable<{ id: number; navigation: SportsGroupNavigation }[]> {
    // `offerPrefix` tells pre-match from everything else: with the type esport or bet builder
    // these groups open in the live section, unlike a single group.
    const prefix$ = this.getPrefix(type, offerPrefix);
    const parentPath$: Observable<PathBelowPrefix> =
      parentId === null
        ? prefix$.pipe(map((prefix) => [[], prefix]))
        : this.repository.getSportsGroupById(parentId).pipe(this.zipNavigationWithSportsGroupsTree(prefix$));
    // The parent's path is found once and shared; each group is added to a copy of it and isn't
    // looked up itself. Without groups the list is empty.
    return parentPath$.pipe(
      map(([path, prefix]) =>
        groups.map((group) => ({
          id: group.id,
          navigation: { commands: buildCommands(prefix, [...path, group]), navigationExtras },
        })),
      ),
    );
  }

  buildNavigatoToSportsGroupByMatch(
    match: MatchApi2,
    level: (typeof LEVELS)[number],
    type: NavigationType = null,
    navigationExtras?: NavigationExtras,
  ): SportsGroupNavigation {
    // "region" has index 1, so the slice ends before 2 and keeps discipline and region.
    const path = LEVELS.slice(0, LEVELS.indexOf(level) + 1).map((name) => match[name]);
    return { commands: buildCommands(offerPrefix(type), path), navigationExtras };
  }

  /** Finds all groups above the given one. */
  zipNavigationWithSportsGroupsTree(
    prefix$: Observable<string>,
  ): OperatorFunction<SportsGroupWithCountApi2 | undefined, PathBelowPrefix> {
    // `expand` asks for the parent of each group it gets: 456 brings 33, 33 brings 1, and 1 has no
    // parent. `toArray` then holds 456, 33, 1, and reversing gives the order of the address. The
    // repository must end without a value for null, or the climb would never stop, and each lookup
    // must complete, or `toArray` would never emit. `zip` waits for the prefix as well.
    return (group$) =>
      zip(
        group$.pipe(
          expand((group) => this.repository.getSportsGroupById(group?.parentId ?? null)),
          filter((group) => !!group),
          toArray(),
          filterNotEmpty(),
          map((path) => path.reverse()),
        ),
        prefix$,
      );
  }

  getLinksToSportsGroups(
    groups: readonly Group[],
    parentId: number | null,
    type?: NavigationType,
    navigationExtras?: NavigationExtras,
  ): Observable<Partial<Record<number, SportsGroupLink>>> {
    // The ids become keys: of two groups with the same id the last one wins, and numeric keys are
    // listed in ascending order. Where the order of the groups matters, the array is the one to
    // use.
    return this.getLinksToSportsGroupsArray(groups, parentId, type, navigationExtras).pipe(
      map((links) => Object.fromEntries(links.map(({ id, url, extras }) => [id, { url, extras }]))),
    );
  }

  getLinksToSportsGroupsArray(
    groups: readonly Group[],
    parentId: number | null,
    type?: NavigationType,
    navigationExtras?: NavigationExtras,
  ): Observable<(SportsGroupLink & { readonly id: number })[]> {
    // The address is written without the extras, which are handed on beside it. With them, a query
    // would stand in the address and be given a second time by the extras.
    return this.buildNavigatorToMultipleSportsGroups(groups, parentId, type, navigationExtras).pipe(
      map((entries) =>
        entries.map(({ id, navigation }) => ({
          id,
          url: this.writeAddress({ commands: navigation.commands }),
          extras: navigation.navigationExtras,
        })),
      ),
    );
  }

  getLinkToSingleSportsGroup(
    groupId: number | null,
    type?: NavigationType,
    navigationExtras?: NavigationExtras,
  ): Observable<string> {
    // Here the result is just a text, so the extras are written into it, a query included.
    return this.buildNavigatorToSportsGroup(groupId, type, navigationExtras).pipe(
      map((navigation) => this.writeAddress(navigation)),
    );
  }

  getLinkToSportsGroupByMatch(
    match: MatchApi2,
    level: (typeof LEVELS)[number],
    type?: NavigationType,
    navigationExtras?: NavigationExtras,
  ): string {
    return this.writeAddress(this.buildNavigatoToSportsGroupByMatch(match, level, type, navigationExtras));
  }

  /**
   * Goes to the group's page, unless the user sets off for another page before its address is known. Where the pages
   * show the first generation, its own tree knows the way: groups have the same ids in both.
   */
  openSportsGroupFromAnywhere(
    groupId: number | null,
    type?: NavigationType,
    navigationExtras?: NavigationExtras,
  ): void {
    // The return keeps the two ways apart; without it both would navigate.
    if (this.classic) {
      this.classic.sportsGroups.openSportsGroupFromAnywhere(groupId ?? 0, type, navigationExtras);
      return;
    }
    // `takeUntil` stands last, so it drops the whole search, pending lookups included, once the
    // user leaves. When there is no group the stream ends empty, and the user stays without a
    // message.
    this.buildNavigatorToSportsGroup(groupId, type, navigationExtras)
      .pipe(takeUntil(leavesPage(this.router)))
      .subscribe({
        // The commands are read-only and the router expects an array it may change, hence the
        // copy.
        next: ({ commands }) => void this.router.navigate([...commands], navigationExtras),
        error: (error: unknown) => console.error(`The page of the sports group ${groupId} cannot be opened:`, error),
      });
  }

  private getPrefix(
    type: NavigationType,
    prefixOf: (type: OpenSportsGroupNavigationTypes) => string,
  ): Observable<string> {
    // Callers must pass null, not undefined, for the current section; the builders see to it with
    // their default values. `take(1)` fixes the section at the time of subscribing: otherwise
    // links to top-level groups would be emitted again with each change of the path. As long as
    // the store has no path, the pre-match section serves.
    return type === null
      ? this.store.select(selectLastBreadcrumbRouterPath).pipe(
          take(1),
          map((path) => (path ?? PRE_MATCHES_PREFIX).replace(POPULAR_PAGE, '/')),
        )
      : of(prefixOf(type));
  }

  private writeAddress({ commands, navigationExtras }: SportsGroupNavigation): string {
    // Writes the address without going there. The prefix `/en/live/single/` with group 1,
    // "FUTEBOL", becomes `/en/live/single/futebol/--/1`.
    return this.router.serializeUrl(this.router.createUrlTree([...commands], navigationExtras));
  }
}

function buildCommands(prefix: string, path: readonly Group[]): (string | number)[] {
  // The prefix has to be the first command, as the router splits just that one at its slashes.
  // Each name after it stays a single segment, even with a slash in it. Names and ids come from
  // the same path, so both halves have the same length and order.
  return [prefix, ...path.map(({ name }) => Helper.stringToUrl(name)), '--', ...path.map(({ id }) => id)];
}
