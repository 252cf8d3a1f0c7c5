import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import {
  FilteredSportsGroup,
  FilteredSportsGroupsService,
} from '@modules/core/api/classic/filtered-sports-groups.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { Loader } from '@modules/core/loading/loader';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { TimeFilter, TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  from,
  map,
  merge,
  Observable,
  retry,
  skip,
  switchMap,
} from 'rxjs';

const ROOT = 1;
const CHANNEL = 'sportsGroups';
/** In milliseconds: between the requests of a terminal, where nobody presses "try again". */
const TERMINAL_PAUSE = 3000;

interface Level {
  readonly parentId: number;
  readonly groups: readonly SportsGroup[];
}

interface FilteredLevel extends Level {
  readonly filter: TimeFilter;
  readonly groups: readonly FilteredSportsGroup[];
}

/** The groups below the one that the address names. They pass the time filter, and their numbers follow the socket. */
@Injectable()
export class SportsGroupsListData {
  private readonly sportsGroups = inject(SportsGroupsService);
  private readonly filters = inject(TimeFiltersService);
  private readonly passing = inject(FilteredSportsGroupsService);
  private readonly loader = inject(Loader);
  private readonly isTerminalApp = inject(EnvironmentHelper).config.app === 'terminal';

  private readonly params = toSignal(inject(ActivatedRoute).params, { requireSync: true });
  readonly parentId = computed(() => parseInt(this.params()['id'] ?? ROOT, 10));
  /** Whether the groups are the leagues of a region. */
  readonly isRegionLevel = computed(() => 'no' in this.params());

  /** Every answer, before the filter. */
  readonly level$ = this.loader.follow((parentId) => this.load(parentId), toObservable(this.parentId));
  private readonly filter = toSignal(this.filters.filter$, { requireSync: true });
  private readonly hasCountFailed = signal(false);
  private readonly filtered = toSignal(
    combineLatest([this.level$, toObservable(this.filter)]).pipe(
      switchMap(([level, timeFilter]) => this.filterSportsGroups(level, timeFilter)),
    ),
  );
  /** What the socket changes: the list that anybody has loaded last. */
  private readonly records = toSignal(
    merge(this.sportsGroups.sportsGroups, this.sportsGroups.sportsGroupCountUpdated).pipe(
      map(() => new Map(this.sportsGroups.sportsGroups.value.map((group) => [group.id, group]))),
    ),
    { requireSync: true },
  );

  /** Nothing until those of this address have passed the chosen filter. */
  readonly groups = computed(() => {
    const level = this.filtered();
    return level?.parentId === this.parentId() && level.filter === this.filter()
      ? level.groups.map((group): FilteredSportsGroup => ({ ...group, ...this.records().get(group.id) }))
      : undefined;
  });
  private readonly hasLoadFailed = toSignal(this.loader.failed$);
  readonly hasFailed = computed(() => !this.groups() && (this.hasLoadFailed() || this.hasCountFailed()));

  constructor() {
    this.followCounts();
    merge(this.sportsGroups.wsService.onOpen$, this.replaced())
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.loader.retry());
  }

  retry(): void {
    this.hasCountFailed.set(false);
    this.loader.retry();
  }

  private load(parentId: number): Observable<Level> {
    return this.sportsGroups.sportsGroupsSubscription([parentId]).pipe(
      this.isTerminalApp ? retry({ delay: TERMINAL_PAUSE }) : (groups$) => groups$,
      map((groups) => ({ parentId, groups })),
    );
  }

  private filterSportsGroups({ parentId, groups }: Level, timeFilter: TimeFilter): Observable<FilteredLevel> {
    this.hasCountFailed.set(false);
    return from(this.passing.filterSportsGroups(groups, parentId === ROOT ? null : parentId)).pipe(
      map((passed) => ({ parentId, groups: passed, filter: timeFilter })),
      catchError(() => {
        this.hasCountFailed.set(true);
        return EMPTY;
      }),
    );
  }

  /** The socket knows nothing of filters. */
  private followCounts(): void {
    const parentId$ = this.level$.pipe(map(({ parentId }) => parentId));
    const isFiltered$ = this.filters.filter$.pipe(map(() => this.filters.isActive));
    combineLatest([parentId$.pipe(distinctUntilChanged()), isFiltered$.pipe(distinctUntilChanged())])
      .pipe(
        switchMap(([parentId, isFiltered]) => (isFiltered ? EMPTY : this.openChannel(parentId))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private openChannel(parentId: number): Observable<never> {
    return new Observable(() => {
      this.sportsGroups.subscribeChannel(CHANNEL, parentId);
      return () => this.sportsGroups.wsService.unsubscribe(CHANNEL, parentId);
    });
  }

  /** Whenever the search has put the sports in place of the groups of this page, which then stand still. */
  private replaced(): Observable<unknown> {
    return this.sportsGroups.sportsGroups.pipe(
      skip(1),
      filter((groups) => groups.some(({ parentId }) => parentId !== this.parentId())),
    );
  }
}
