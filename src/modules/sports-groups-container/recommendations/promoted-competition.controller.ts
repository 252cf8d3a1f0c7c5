import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, EMPTY, Observable, Subject } from 'rxjs';

/** What the user does with promoted matches and leagues on one screen, and the filters of its address. */
@Injectable()
export class PromotedCompetitionController {
  readonly openMatchPre$ = new Subject<MatchApi2>();
  readonly openMatchPreEsport$ = new Subject<MatchApi2>();
  readonly toggleExpandedPromotedCompetition$ = new Subject<void>();
  readonly toggleExpandedRecommendationsCompetition$ = new BehaviorSubject<number | null>(null);
  readonly toggleExpandedRecommendationsEsportCompetition$ = new BehaviorSubject<number | null>(null);

  init(): void {
    // Still to come.
  }

  getOpenedMatchIdPre(): Observable<string | null> {
    return EMPTY;
  }

  getTimeFilterHour(): Observable<Date | null> {
    return EMPTY;
  }

  getHasTvFilter(): Observable<string | undefined> {
    return EMPTY;
  }
}
