import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { getTimeFilterEnd } from '@modules/shared/time-filters/get-time-filter-end';
import { FILTER_BY_MATCH_TIME, FILTER_BY_TV } from '@modules/shared/time-filters/time-filters-handler';
import { selectPageSegments, selectQueryParams } from '@store/router.selector';
import {
  BehaviorSubject,
  distinctUntilChanged,
  map,
  Observable,
  shareReplay,
  startWith,
  Subject,
  switchMap,
} from 'rxjs';

/** What the user does with promoted matches and leagues on one screen, and the filters of its address. */
@Injectable()
export class PromotedCompetitionController {
  readonly openMatchPre$ = new Subject<MatchApi2>();
  readonly openMatchPreEsport$ = new Subject<MatchApi2>();
  readonly toggleExpandedPromotedCompetition$ = new Subject<void>();
  /** The group that was pressed last. */
  readonly toggleExpandedRecommendationsCompetition$ = new BehaviorSubject<number | null>(null);
  readonly toggleExpandedRecommendationsEsportCompetition$ = new BehaviorSubject<number | null>(null);

  private readonly destroyRef = inject(DestroyRef);
  private readonly singleMatchView = inject(SingleMatchViewService);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly segments$ = selectSettled(selectPageSegments);
  private readonly queryParams$ = selectSettled(selectQueryParams);
  private readonly timeFilterEnd$ = this.queryParams$.pipe(
    map((params) => params[FILTER_BY_MATCH_TIME] as string | undefined),
    distinctUntilChanged(),
    switchMap((hours) =>
      this.refresh$.pipe(
        startWith(undefined),
        map(() => getTimeFilterEnd(hours)),
      ),
    ),
    distinctUntilChanged(),
    takeUntilDestroyed(),
    shareReplay(1),
  );

  /** From now on the matches that are put into the two streams open. */
  init(): void {
    this.openMatchPre$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((match) => this.singleMatchView.openMatchApi2(match));
    this.openMatchPreEsport$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((match) => this.singleMatchView.openMatchApi2(match, { queryParams: { fromEsport: true } }));
  }

  /** The address of a coming match ends with the ids of its three groups and its own, which is no number. */
  getOpenedMatchIdPre(): Observable<string | null> {
    return this.segments$.pipe(
      map((segments) => {
        const isNumber = segments.slice(-4).map((segment) => !Number.isNaN(Number(segment)));
        return isNumber.join() === 'true,true,true,false' ? segments.at(-1)! : null;
      }),
      distinctUntilChanged(),
    );
  }

  /** Stays where it is until another number of hours is chosen, or the app comes back to the user. */
  getTimeFilterHour(): Observable<Date | null> {
    return this.timeFilterEnd$;
  }

  getHasTvFilter(): Observable<string | undefined> {
    return this.queryParams$.pipe(
      map((params) => params[FILTER_BY_TV] as string | undefined),
      distinctUntilChanged(),
    );
  }
}
