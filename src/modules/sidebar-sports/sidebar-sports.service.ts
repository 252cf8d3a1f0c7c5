/*
 * Holds the live matches by sport and, apart from them, the sports that have coming matches. A
 * live load takes the sports below the root, keeps those with live matches, waits for the promoted
 * events and then fetches the matches in that order. The result replaces the packages and is
 * published; from then on each socket update is worked into these same packages and published
 * again if it changed something. The sports with coming matches come from a separate request and
 * share no state with the live load.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchUpdate } from '@modules/core/api/classic/followed-matches';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { PromotedEventsTransformed } from '@modules/core/recommendations/promoted-events/promoted-events-transformed';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { SortMatchesService } from '@modules/matches-list/services/sort-matches.service';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { distinctDeep, filterEquals } from '@modules/shared/helpers/stream-operators';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { BehaviorSubject, map, Observable, Subject, Subscription, switchMap, tap } from 'rxjs';
import { SelectedSportsViewService } from './selected-sports-view.service';
import { SidebarMatchPackageManager } from './sidebar-match-package-manager';
import { SidebarSportsPackage } from './sidebar-sports-package';

const CHANNEL = 'matches';
/** The group above all sports. */
const ROOT = 1;

/** The first-generation live tree: each sport with its live matches. It loads when a screen wants it. */
@Injectable({ providedIn: 'root' })
export class SidebarSportsService {
  /** It changes in place, and is published as it is. */
  packages: SidebarSportsPackage[] = [];
  /**
   * A late subscriber gets the present tree at once. The value is the same array as in packages,
   * so an update from the socket publishes the same reference again: comparing references doesn't
   * reveal a change.
   */
  readonly packagesChanged = new BehaviorSubject<readonly SidebarSportsPackage[]>(this.packages);
  /** Those below the root, as they were loaded with the live matches. */
  sportsGroups: SportsGroup[] = [];
  /** The sports that have coming matches, with all that stands below them. */
  prematchSportsGroups: readonly SportsGroup[] = [];
  sportsGroupsCountAll = 0;
  /** The match that the user has picked for the multi view. */
  readonly addMatchToMulti$ = new BehaviorSubject<Match | null>(null);

  private readonly viewType = inject(SingleViewTypeService);
  private readonly matches = inject(MatchesService);
  private readonly sportsGroupsApi = inject(SportsGroupsService);
  private readonly promotedEvents = inject(PromotedEventsService);
  private readonly sorter = inject(SortMatchesService);
  /**
   * A plain subject: whoever subscribes after a call to clearAll isn't told of it.
   */
  private readonly clearAll$ = new Subject<boolean>();
  private readonly unselectAll$ = new Subject<void>();
  private liveLoad?: Subscription;
  private feed?: Subscription;

  /**
   * When the view of selected sports is hidden, the listeners are told to untick their boxes. The
   * subscription is made here because takeUntilDestroyed without an argument needs the injection
   * context.
   */
  constructor() {
    inject(SelectedSportsViewService)
      .visible.pipe(filterEquals(false), takeUntilDestroyed())
      .subscribe(() => this.unselectAllCheckboxes());
  }

  get singleViewType(): SingleViewType {
    return this.viewType.singleViewType;
  }

  set singleViewType(type: SingleViewType) {
    this.viewType.singleViewType = type;
  }

  /** Loads the live tree, which then follows the socket. */
  initializeLiveMatchesDataRetrieval(): void {
    // An earlier load may still be following the promoted events. Left running, it would go on
    // replacing the packages beside the new one.
    this.liveLoad?.unsubscribe();
    this.liveLoad = this.fetchLiveSportsGroups().subscribe({
      // This runs again for each new tree, which is harmless because startSocketUpdate opens the
      // feed once.
      next: () => this.startSocketUpdate(),
      error: (error: unknown) => console.error('The live matches of the sidebar cannot be loaded:', error),
    });
  }

  /** A new tree for each order of promotion. */
  fetchLiveSportsGroups(): Observable<readonly SidebarSportsPackage[]> {
    // The sports are stored first, since fetchMatches looks them up by id. Both switchMaps drop
    // the running request when newer sports or another order of promotion arrive, so an old answer
    // can't overwrite a newer tree. Promoted events that are deeply equal to the last ones cause
    // no new request.
    return this.sportsGroupsApi.sportsGroupsSubscription([ROOT]).pipe(
      tap((sports) => (this.sportsGroups = sports)),
      map((sports) => sports.filter(({ count }) => count.live).map(({ id }) => id)),
      switchMap((liveSports) =>
        this.promotedEvents.getEvents().pipe(
          distinctDeep(),
          switchMap((events) => this.fetchMatches(liveSports, events)),
        ),
      ),
    );
  }

  fetchMatches(
    sportIds: readonly number[],
    promoted: PromotedEventsTransformed,
  ): Observable<readonly SidebarSportsPackage[]> {
    return this.matches.matchesSubscription(sportIds, true, '', '', `${CHANNEL}_${ROOT}`).pipe(
      map((matches) => this.sorter.groupMatchesByPositionSortByPositionAndCms(matches, promoted)),
      map((groups) =>
        groups.flatMap((group) => {
          // A group whose sport isn't among the stored ones gives an empty list, which flatMap
          // drops: no package is ever without its sport.
          const sportsGroup = this.sportsGroups.find(({ id }) => id === group.id);
          return sportsGroup ? { sportsGroup, group } : [];
        }),
      ),
      tap((packages) => {
        // Stored before it is published, so that a subscriber who reads packages finds the same
        // tree.
        this.packages = packages;
        this.packagesChanged.next(packages);
      }),
    );
  }

  /** There is one feed, however often it is started. */
  startSocketUpdate(): void {
    if (!this.feed) {
      this.matches.subscribeChannel(CHANNEL, ROOT, { isLive: true });
      this.feed = this.matches.matchUpdater.subscribe((update) => this.setupMatchPackageManager(update));
    }
  }

  setupMatchPackageManager({ match }: MatchUpdate): void {
    // Made anew for each update, because a load replaces both arrays. A manager that was kept
    // would go on changing a tree that is no longer shown.
    const manager = new SidebarMatchPackageManager(this.packages, this.sportsGroups);
    manager.update(match);
    if (manager.isUpdated) {
      this.packagesChanged.next(this.packages);
    }
  }

  endSubscriptions(): void {
    this.liveLoad?.unsubscribe();
    if (this.feed) {
      this.feed.unsubscribe();
      // startSocketUpdate tests this field, so it must be emptied, or a later start would open no
      // feed.
      this.feed = undefined;
      this.matches.unsubscribeChannel(CHANNEL, ROOT);
    }
    this.clearAll$.complete();
  }

  /** The sports with coming matches, or the first of them. */
  getSportsGroup(limit = 0): Observable<readonly SportsGroup[]> {
    // The full list and its length are stored before the cut. With five such sports and a limit of
    // 2, two are returned while the count is 5. A limit of 0 becomes undefined, with which slice
    // returns them all.
    return this.sportsGroupsApi.getTreeData().pipe(
      map((tree) => tree.filter(({ count }) => count.prematch)),
      tap((sports) => {
        this.prematchSportsGroups = sports;
        this.sportsGroupsCountAll = sports.length;
      }),
      map((sports) => sports.slice(0, limit || undefined)),
    );
  }

  clearAll(flag = true): void {
    this.clearAll$.next(flag);
  }

  shouldClearAllData(): Observable<boolean> {
    return this.clearAll$;
  }

  unselectAllCheckboxes(): void {
    this.unselectAll$.next();
  }

  shouldUnselectAllCheckboxes(): Observable<void> {
    return this.unselectAll$;
  }
}
