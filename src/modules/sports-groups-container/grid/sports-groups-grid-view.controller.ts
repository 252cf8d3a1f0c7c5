import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { FILTER_BY_MATCH_TIME, FILTER_BY_TV } from '@modules/shared/time-filters/time-filters-handler';
import { selectPageSegments, selectQueryParams } from '@store/router.selector';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  MonoTypeOperatorFunction,
  Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { readSportsGroupsIds } from './read-sports-groups-ids';
import { SportsGroupsGridViewOptions } from './sports-groups-grid-view-config';
import { SportsGroupsGridViewDataSelectors } from './sports-groups-grid-view-data-selectors';

/** How many milliseconds a level waits for the page of its only group before it shows itself. */
const GIVING_WAY_TIME = 2000;

/** Reads from the address which level of the sports tree is shown. Each screen provides its own. */
@Injectable()
export class SportsGroupsGridViewController {
  private readonly selectors = inject(SportsGroupsGridViewDataSelectors);
  private readonly destroyed = inject(DestroyRef);
  private readonly segments$ = selectSettled(selectPageSegments);
  private readonly query$ = selectSettled(selectQueryParams);

  constructor() {
    const navigation = inject(SingleEventNavigationManager);
    this.selectors
      .getSportsGroupsOnce()
      .pipe(takeUntil(leavesPage(inject(Router))), takeUntilDestroyed())
      .subscribe((groups) => navigation.checkNavigationForSportsGroups(groups));
  }

  /** Shows the level of the address, and follows it from now on. */
  changeConfig(options: SportsGroupsGridViewOptions): void {
    combineLatest([this.getLastSportsGroupId(), this.getTimeFilterHour(), this.getHasTvFilter()])
      .pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(([parentId, timeFilterHourValue, hasTvFilterValue]) =>
        this.selectors.setConfig({
          ...options,
          parentId,
          timeFilterHourValue,
          hasTvFilterValue,
        }),
      );
  }

  getSportsGroupsIdsFromUrl(): Observable<readonly number[]> {
    return this.segments$.pipe(map(readSportsGroupsIds));
  }

  getLastSportsGroupId(): Observable<number | null> {
    return this.getSportsGroupsIdsFromUrl().pipe(
      map((ids) => ids.at(-1) ?? null),
      distinctUntilChanged(),
    );
  }

  getTimeFilterHour(): Observable<string | undefined> {
    return this.getQueryParam(FILTER_BY_MATCH_TIME);
  }

  getHasTvFilter(): Observable<string | undefined> {
    return this.getQueryParam(FILTER_BY_TV);
  }

  /** Lets values pass on the page of a region, whose groups are leagues. */
  runIfLeagueLevel<T>(): MonoTypeOperatorFunction<T> {
    return (values$) =>
      values$.pipe(
        withLatestFrom(this.getSportsGroupsIdsFromUrl()),
        filter(([, ids]) => ids.length === 2),
        map(([value]) => value),
      );
  }

  /** While the page of the level's only group opens in place of the level. */
  isGivingWay(): Observable<boolean> {
    return this.selectors.getSportsGroupsOnce().pipe(
      switchMap(({ length }) =>
        length === 1
          ? timer(GIVING_WAY_TIME).pipe(
              map(() => false),
              startWith(true),
            )
          : of(false),
      ),
    );
  }

  /** On the page of a region with several leagues. */
  isShowAllButtonVisible(): Observable<boolean> {
    return combineLatest([this.segments$, this.selectors.sportsGroups$]).pipe(
      map(([segments, groups]) => segments.length === 7 && groups.length > 1),
      distinctUntilChanged(),
    );
  }

  private getQueryParam(name: string): Observable<string | undefined> {
    return this.query$.pipe(
      map((query): string | undefined => query[name]),
      distinctUntilChanged(),
    );
  }
}
