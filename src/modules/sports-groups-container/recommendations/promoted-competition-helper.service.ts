import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { RecommendedCompetition } from '@modules/core/recommendations/recommended-competition';
import { pluckTruthy } from '@modules/shared/helpers/pure-utils';
import { map, mergeMap, of, OperatorFunction, zip } from 'rxjs';
import { PromotedCompetition, PromotedItem } from './promoted-competition';

/** Finds the leagues and matches that stand before all others. */
@Injectable({ providedIn: 'root' })
export class PromotedCompetitionHelper {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);

  /** Of the matches only coming ones. A failed request for them ends the stream. */
  zipPromotedCompetitionsLegacy(): OperatorFunction<readonly PromotedItem[], readonly PromotedCompetition[]> {
    return mergeMap((items) => {
      const matchesIds = pluckTruthy(items, 'eventId').map(String);
      return zip(
        this.sportsGroups.getSportsGroupsByIds(pluckTruthy(items, 'leagueId')),
        matchesIds.length > 0 ? this.matches.getMatchesPreByIds(matchesIds) : of([]),
      ).pipe(map((subjects) => PromotedCompetition.fromCmsPromoted(items, subjects)));
    });
  }

  zipPromotedCompetitions(): OperatorFunction<readonly RecommendedCompetition[], readonly PromotedCompetition[]> {
    return map(PromotedCompetition.fromRecommendationCompetition);
  }
}
