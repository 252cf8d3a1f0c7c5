import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { getTimeFilterEnd } from '@modules/shared/time-filters/get-time-filter-end';
import {
  catchError,
  combineLatest,
  defaultIfEmpty,
  EMPTY,
  exhaustMap,
  forkJoin,
  ignoreElements,
  map,
  merge,
  Observable,
  of,
  share,
  startWith,
  switchMap,
  take,
  throttleTime,
} from 'rxjs';
import { countMatchesInGroups } from './count-matches-in-groups';
import { isFiltered, SportsGroupsGridViewConfig } from './sports-groups-grid-view-config';
import { SportsGroupsUpdaterHelper } from './sports-groups-updater-helper';

type Groups = readonly SportsGroupWithCountApi2[];
type Matches = readonly MatchApi2[];

/** In milliseconds, between two counts that changes of the offer cause while a filter is on. */
const COUNT_INTERVAL = 60_000;

/** Loads the groups of a level, and keeps them and their numbers current. */
@Injectable()
export class SportsGroupsLevel {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);
  private readonly websocket = inject(WebsocketRepository);
  private readonly esport = inject(EsportService);
  private readonly packages = inject(Loader);

  /** Whether the level could not load at all. */
  readonly failed$ = this.packages.failed$;

  retry(): void {
    this.packages.retry();
  }

  follow(config: SportsGroupsGridViewConfig): Observable<Groups> {
    const records$ = this.websocket.sportsGroupsByParentId(config.parentId).pipe(share());
    const groups$ = this.load(config).pipe(
      switchMap(({ groups, matches, isShown }) =>
        combineLatest([
          records$.pipe(
            startWith(undefined),
            map((record) => [groups, record] as const),
            SportsGroupsUpdaterHelper.addOrUpdateSportsGroupsSimple(),
          ),
          this.countAgain(config, groups, records$).pipe(startWith(matches)),
        ]).pipe(
          map(([current, counted]) => (counted ? countMatchesInGroups(current, counted) : current).filter(isShown)),
        ),
      ),
    );
    // The socket is listened to from the beginning, not from answer to answer.
    return merge(records$.pipe(ignoreElements()), groups$);
  }

  /** The kept answer serves the first time. Later on the level is asked for because it may be outdated. */
  private load(config: SportsGroupsGridViewConfig) {
    let isFresh = false;
    return this.packages.follow(() => {
      const groups$ = this.sportsGroups.getSportsGroupsByParentId(config.parentId, isFresh);
      isFresh = true;
      return forkJoin([groups$, this.getFilter(config)]).pipe(
        switchMap(([groups, isShown]) =>
          this.getMatches(config, groups).pipe(map((matches) => ({ groups, matches, isShown }))),
        ),
      );
    });
  }

  private countAgain(
    config: SportsGroupsGridViewConfig,
    groups: Groups,
    records$: Observable<unknown>,
  ): Observable<Matches | undefined> {
    if (!isFiltered(config)) {
      return EMPTY;
    }
    return records$.pipe(
      throttleTime(COUNT_INTERVAL, undefined, { leading: true, trailing: true }),
      exhaustMap(() => this.getMatches(config, groups).pipe(catchError(() => EMPTY))),
    );
  }

  /**
   * The matches that pass the filters of the address; nothing while there are none. The hours count from now: the page
   * may have waited in the background for longer than they last.
   */
  private getMatches(config: SportsGroupsGridViewConfig, groups: Groups): Observable<Matches | undefined> {
    if (groups.length === 0 || !isFiltered(config)) {
      return of(undefined);
    }
    const { parentId, timeFilterHourValue, hasTvFilterValue } = config;
    const parents = parentId === null ? [] : [parentId];
    const dateTo = getTimeFilterEnd(timeFilterHourValue);
    return this.matches.getMatchesPreForSportsGroupsFiltered(parents, dateTo, !!hasTvFilterValue);
  }

  private getFilter({ filterEmptyCount, countKey = 'prematch', esportMode, parentId }: SportsGroupsGridViewConfig) {
    const disciplines$: Observable<readonly number[] | null> =
      esportMode && !parentId ? this.esport.getDisciplinesIds().pipe(take(1), defaultIfEmpty([])) : of(null);
    return disciplines$.pipe(
      map((ids) => ({ id, count }: SportsGroupWithCountApi2): boolean => {
        const isCounted = !filterEmptyCount || (count?.[countKey] ?? 0) > 0;
        return isCounted && (ids?.includes(id) ?? true);
      }),
    );
  }
}
