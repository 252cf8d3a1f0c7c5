import { Injectable } from '@angular/core';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EMPTY, Observable } from 'rxjs';
import { DisciplinesByLeague } from '../grid/disciplines-by-league';
import { PromotedCompetition } from './promoted-competition';

/** What stands first in the e-sports section; loaded once for the whole app. */
@Injectable({ providedIn: 'root' })
export class EsportPromotedCompetitionShared {
  readonly resolvedPromotedEsportCompetitions$: Observable<readonly PromotedCompetition[]> = EMPTY;
  readonly promotedEsportLeaguesShared$: Observable<readonly SportsGroupWithCountApi2[]> = EMPTY;
  readonly disciplinesForPromotedEsportLeagues$: Observable<DisciplinesByLeague> = EMPTY;
}
