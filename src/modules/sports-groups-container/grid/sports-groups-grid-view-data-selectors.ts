/*
 * Turns the config of a level into streams for its screen: groups, parent, links, and the loading
 * and failure states. setConfig stores the config, loaded$ waits for it to settle and follows that
 * level, and the groups and links both come from this one shared load. Loading starts in setConfig
 * and ends as a side effect of sportsGroups$, so that stream needs a subscriber.
 */
import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { BetbuilderRepository } from '@modules/core/api-repository/betbuilder-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupLink } from '@modules/core/api-repository/sports-group-navigation';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { FILTER_BY_MATCH_TIME, FILTER_BY_TV } from '@modules/shared/time-filters/time-filters-handler';
import {
  auditTime,
  BehaviorSubject,
  distinctUntilChanged,
  filter,
  map,
  MonoTypeOperatorFunction,
  Observable,
  of,
  ReplaySubject,
  retry,
  share,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { isFiltered, SportsGroupsCountKey, SportsGroupsGridViewConfig } from './sports-groups-grid-view-config';
import { SportsGroupsLevel } from './sports-groups-level';

type Groups = readonly SportsGroupWithCountApi2[];
type Links = Partial<Record<number, SportsGroupLink>>;

/** In milliseconds: path and query of an address may change one after the other. */
const CONFIG_AUDIT = 10;

/** One level of the sports tree. Each screen provides its own. */
@Injectable()
export class SportsGroupsGridViewDataSelectors {
  private readonly level = inject(SportsGroupsLevel);
  private readonly links = inject(SportsGroupsApi2Service);
  /**
   * The betbuilder's repository is used where one is provided, the general one elsewhere.
   */
  private readonly repository = inject(BetbuilderRepository, { optional: true }) ?? inject(SportsGroupsRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  private readonly lastConfig$ = new BehaviorSubject<SportsGroupsGridViewConfig | null>(null);
  private readonly isLoading$ = new BehaviorSubject(false);

  readonly config$: Observable<SportsGroupsGridViewConfig> = this.lastConfig$.pipe(filter((config) => config !== null));
  /**
   * Null at the top level, but also before the first config; config$ waits for a real one instead.
   */
  readonly parentId$: Observable<number | null> = this.lastConfig$.pipe(map((config) => config?.parentId ?? null));

  /** Whether the level could not load at all. */
  readonly failed$ = this.level.failed$;

  /**
   * Takes the latest config 10 ms after a first change: a path at 0 ms and a query at 4 ms give
   * one load. A later config drops the level followed before. Late subscribers get the last
   * result; when the last one leaves, the sharing ends, and the next subscriber starts a new load.
   * Groups travel with their config, so readers can tell which level they belong to.
   */
  private readonly loaded$ = this.config$.pipe(
    auditTime(CONFIG_AUDIT),
    switchMap((config) => this.level.follow(config).pipe(map((groups) => ({ config, groups })))),
    share({ connector: () => new ReplaySubject(1) }),
  );

  /**
   * Configs are compared by identity, which works because setConfig makes a new object each time.
   */
  readonly sportsGroups$: Observable<Groups> = this.loaded$.pipe(
    // The level before may still change while the next one is awaited.
    tap(({ config }) => this.isLoading$.next(config !== this.lastConfig$.value)),
    map(({ groups }) => groups),
    share({ connector: () => new ReplaySubject(1) }),
  );

  /** Nothing at the top level. */
  readonly parentSportsGroup$: Observable<SportsGroupWithCountApi2 | undefined> = this.config$.pipe(
    switchMap(({ parentId }) =>
      parentId ? this.repository.getSportsGroupById(parentId).pipe(this.askAgain()) : of(undefined),
    ),
  );

  /**
   * The config is stored before loading starts, because isTimeFilterWorking reads it at the moment
   * the loading state changes. The count key follows from liveMode and overrides one that is
   * passed in.
   */
  setConfig(config: SportsGroupsGridViewConfig): void {
    this.lastConfig$.next({ ...config, countKey: config.liveMode ? 'live' : 'prematch' });
    this.isLoading$.next(true);
  }

  /** Loads the level again after a failure. */
  retry(): void {
    this.level.retry();
  }

  getCountKey(): Observable<SportsGroupsCountKey | null> {
    return this.lastConfig$.pipe(map((config) => config?.countKey ?? null));
  }

  /**
   * Answers at once if a list is already there, even that of the level before.
   */
  getSportsGroupsOnce(): Observable<Groups> {
    return this.sportsGroups$.pipe(take(1));
  }

  getNumberOfAllPrematches(): Observable<number> {
    // Groups without a count add 0: 5, none and 7 make 12. Live matches are left out, in live mode
    // too.
    return this.sportsGroups$.pipe(map((groups) => groups.reduce((sum, { count }) => sum + (count?.prematch ?? 0), 0)));
  }

  /** The links keep the filters of the address. */
  getSportsGroupsLinks(): Observable<Links> {
    // New numbers from the socket don't ask for links again; a new config or other groups do. The
    // empty object lets a template look up links before the first answer.
    return this.loaded$.pipe(
      distinctUntilChanged((a, b) => a.config === b.config && haveSameNames(a.groups, b.groups)),
      switchMap(({ config, groups }) =>
        this.links
          .getLinksToSportsGroups(groups, config.parentId, null, { queryParams: getFilters(config) })
          .pipe(this.askAgain()),
      ),
      startWith({}),
    );
  }

  /** Whether the groups wait for the numbers that their filter leaves. */
  isTimeFilterWorking(): Observable<boolean> {
    return this.isLoading$.pipe(
      map((isLoading) => isLoading && !!this.lastConfig$.value && isFiltered(this.lastConfig$.value)),
    );
  }

  isSportsGroupsLoading(): Observable<boolean> {
    return this.isLoading$;
  }

  private askAgain<T>(): MonoTypeOperatorFunction<T> {
    // A failed request waits for the next refresh of the offer and is then sent again, without a
    // limit; the error doesn't reach the subscriber.
    return retry({ delay: () => this.refresh$ });
  }
}

/**
 * Order matters: the same groups in another order count as different. The length is checked first,
 * or a shorter list could equal the start of a longer one.
 */
function haveSameNames(a: Groups, b: Groups): boolean {
  return a.length === b.length && a.every(({ id, name }, index) => id === b[index]?.id && name === b[index].name);
}

/**
 * A missing filter adds no key, because spreading undefined yields nothing.
 */
function getFilters({ timeFilterHourValue, hasTvFilterValue }: SportsGroupsGridViewConfig): Params {
  return {
    ...(timeFilterHourValue && { [FILTER_BY_MATCH_TIME]: timeFilterHourValue }),
    ...(hasTvFilterValue && { [FILTER_BY_TV]: hasTvFilterValue }),
  };
}
