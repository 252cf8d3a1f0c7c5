import { ActivatedRoute, Params, Router } from '@angular/router';
import { environment } from '@environments';
import { Store } from '@ngrx/store';
import { selectQueryParams } from '@store/router.selector';
import { findLastActivatedRouteChild } from '@store/router/find-last-activated-route-child';
import { combineLatest, distinctUntilChanged, map, Observable, of, Subject, Subscription, withLatestFrom } from 'rxjs';

/** The query parameter with the number of hours ahead. */
export const FILTER_BY_MATCH_TIME = 'filterByMatchTime';
/** The query parameter that is there while only matches with a stream are wanted. */
export const FILTER_BY_TV = 'filterByTv';

export interface TimeFilterOption {
  readonly name: string;
  readonly value: number;
  readonly queryParams: Params;
}

/** Keeps the choice of hours and streams in the address, where the second-generation lists read it. */
export class TimeFiltersHandler {
  readonly tvFilterToggle$ = new Subject<boolean>();
  /** The hours that were pressed. Null takes the filter off, and so do the hours that are active already. */
  readonly changeActiveFilter$ = new Subject<number | null>();

  private readonly queryParams$: Observable<Params>;
  private readonly activeHours$: Observable<number | null>;
  private readonly subscription: Subscription;

  constructor(
    private readonly router: Router,
    store: Store,
    private readonly route: ActivatedRoute,
  ) {
    this.queryParams$ = store.select(selectQueryParams);
    this.activeHours$ = this.queryParams$.pipe(
      map((params) => Number(params[FILTER_BY_MATCH_TIME]) || null),
      distinctUntilChanged(),
    );
    this.subscription = this.changeActiveFilter$
      .pipe(withLatestFrom(this.activeHours$))
      .subscribe(([hours, active]) => this.write(FILTER_BY_MATCH_TIME, hours === active ? null : hours));
    this.subscription.add(this.tvFilterToggle$.subscribe((isOn) => this.write(FILTER_BY_TV, isOn ? 'true' : null)));
  }

  getTimeFilterOptions(): Observable<TimeFilterOption[]> {
    return of(
      environment.timeFilterOptions.map((value) => ({
        name: `${value} h`,
        value,
        queryParams: { [FILTER_BY_MATCH_TIME]: value },
      })),
    );
  }

  /** Nothing while the address names no hours, or hours that are not among the options. */
  getActiveTimeFilter(): Observable<TimeFilterOption | null> {
    return combineLatest([this.getTimeFilterOptions(), this.activeHours$]).pipe(
      map(([options, hours]) => options.find(({ value }) => value === hours) ?? null),
    );
  }

  isActiveTvFilter(): Observable<boolean> {
    return this.queryParams$.pipe(map((params) => !!params[FILTER_BY_TV]));
  }

  unsubscribe(): void {
    this.subscription.unsubscribe();
  }

  private write(name: string, value: number | string | null): void {
    void this.router.navigate(['./'], {
      relativeTo: findLastActivatedRouteChild(this.route),
      queryParams: { [name]: value },
      queryParamsHandling: 'merge',
    });
  }
}
