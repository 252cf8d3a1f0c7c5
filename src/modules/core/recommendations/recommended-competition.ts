import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { Recommendation } from '../api-providers/recommendation';
import { RecommendationCategory } from './recommendation-category.enum';

/** A league or a match that the operator puts forward: one of the two is set. */
export class RecommendedCompetition {
  constructor(
    readonly match: MatchApi2 | null,
    readonly league: SportsGroupWithCountApi2 | null,
    readonly subcategory: string,
  ) {}

  /** In the order of the recommendations, without those whose league or match is not at hand. */
  static fromRecommendations(
    recommendations: readonly Recommendation[],
    [leagues, matches]: readonly [readonly SportsGroupWithCountApi2[], readonly MatchApi2[]],
  ): RecommendedCompetition[] {
    return recommendations.flatMap(({ category, subjectId, subcategory }) => {
      const isLeague = category === RecommendationCategory.league;
      const isMatch = category === RecommendationCategory.event;
      const league = (isLeague && leagues.find(({ id }) => id === Number(subjectId))) || null;
      const match = (isMatch && matches.find(({ id }) => id === String(subjectId))) || null;
      return league || match ? [new RecommendedCompetition(match, league, subcategory)] : [];
    });
  }
}
