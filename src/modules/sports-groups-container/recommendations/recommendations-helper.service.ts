import { inject, Injectable } from '@angular/core';
import { Recommendation } from '@modules/core/api-providers/recommendation';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { map, mergeMap, Observable, of, OperatorFunction, zip } from 'rxjs';
import { RecommendationCategory } from './recommendation-category.enum';
import { RecommendedCompetition } from './recommended-competition';

/** Looks up the leagues and matches that recommendations name. */
@Injectable({ providedIn: 'root' })
export class RecommendationsHelper {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);

  resolvePromotedLeagues(recommendations: readonly Recommendation[]): Observable<readonly SportsGroupWithCountApi2[]> {
    return this.sportsGroups.getSportsGroupsByIds(
      subjectsOf(recommendations, RecommendationCategory.league).map(Number),
    );
  }

  /** Live and coming matches, in the order of the recommendations. */
  resolvePrematches(recommendations: readonly Recommendation[]): Observable<readonly MatchApi2[]> {
    const ids = subjectsOf(recommendations, RecommendationCategory.event).map(String);
    return ids.length > 0
      ? this.matches
          .getMatchesByIds(ids)
          .pipe(map((matches) => ids.flatMap((id) => matches.filter((match) => match.id === id))))
      : of([]);
  }

  zipRecommendedCompetitions(): OperatorFunction<
    readonly Recommendation[] | undefined,
    readonly RecommendedCompetition[]
  > {
    return (lists$) =>
      lists$.pipe(
        filterDefined(),
        mergeMap((list) =>
          zip(this.resolvePromotedLeagues(list), this.resolvePrematches(list)).pipe(
            map((subjects) => RecommendedCompetition.fromRecommendations(list, subjects)),
          ),
        ),
      );
  }
}

/** The ids of what is recommended of one kind. */
export function subjectsOf(
  recommendations: readonly Recommendation[],
  category: RecommendationCategory,
): (number | string)[] {
  return recommendations
    .filter((recommendation) => recommendation.category === category && recommendation.subjectId)
    .map(({ subjectId }) => subjectId);
}
