import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EMPTY, MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { DisciplinesByLeague } from '../grid/disciplines-by-league';
import { PromotedCompetition } from './promoted-competition';

type Leagues = readonly SportsGroupWithCountApi2[];

/** The promoted leagues of one screen, counted under the filters of its address. */
@Injectable()
export class PromotedCompetitionSelectors {
  isTimeFilterWorking(): Observable<boolean> {
    return EMPTY;
  }

  filterSportsGroupsByTime(): MonoTypeOperatorFunction<Leagues> {
    return () => EMPTY;
  }

  mapToSportsGroup(_leagues: Leagues): OperatorFunction<readonly MatchApi2[], Leagues> {
    return () => EMPTY;
  }

  getPromotedLeaguesForDiscipline(_disciplines$: Observable<DisciplinesByLeague>): MonoTypeOperatorFunction<Leagues> {
    return () => EMPTY;
  }

  loadRegionsForPromotedLeagues(): Observable<Readonly<Partial<Record<number, SportsGroupWithCountApi2>>>> {
    return EMPTY;
  }

  countPrematchAll(): OperatorFunction<readonly PromotedCompetition[], number> {
    return () => EMPTY;
  }

  countPrematchAllFromLeagues(): OperatorFunction<Leagues, number> {
    return () => EMPTY;
  }

  getPromotedLeaguesOnlySortedByCmsOrder(): Observable<Leagues> {
    return EMPTY;
  }

  getPromotedLeaguesOnlySortedByCmsOrderWithTimeFilter(): Observable<Leagues> {
    return EMPTY;
  }

  getExpandedPromotedCompetition(): Observable<boolean> {
    return EMPTY;
  }
}
