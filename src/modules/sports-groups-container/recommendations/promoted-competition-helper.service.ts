import { Injectable } from '@angular/core';
import { EMPTY, OperatorFunction } from 'rxjs';
import { PromotedCompetition } from './promoted-competition';
import { RecommendedCompetition } from './recommended-competition';

/** What an editor puts forward: a league, or a match. */
export interface PromotedItem {
  readonly leagueId?: number;
  readonly eventId?: number | string;
}

@Injectable({ providedIn: 'root' })
export class PromotedCompetitionHelper {
  zipPromotedCompetitionsLegacy(): OperatorFunction<readonly PromotedItem[], readonly PromotedCompetition[]> {
    return () => EMPTY;
  }

  zipPromotedCompetitions(): OperatorFunction<readonly RecommendedCompetition[], readonly PromotedCompetition[]> {
    return () => EMPTY;
  }
}
