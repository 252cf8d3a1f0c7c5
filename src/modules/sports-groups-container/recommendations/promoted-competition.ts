import { RecommendedCompetition } from '@modules/core/recommendations/recommended-competition';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';

/** What an editor puts forward: a league, or a match. The league counts when both are named. */
export interface PromotedItem {
  readonly leagueId?: number;
  readonly eventId?: number | string;
}

/** A league or a match that stands before all others: one of the two is set. */
export class PromotedCompetition {
  constructor(
    readonly match: MatchApi2 | null,
    readonly league: SportsGroupWithCountApi2 | null,
  ) {}

  /** In the order of the items, without those whose league or match is not at hand. */
  static fromCmsPromoted(
    items: readonly PromotedItem[],
    [leagues, matches]: readonly [readonly SportsGroupWithCountApi2[], readonly MatchApi2[]],
  ): PromotedCompetition[] {
    return items.flatMap(({ leagueId, eventId }) => {
      const league = (leagueId && leagues.find(({ id }) => id === leagueId)) || null;
      const match = (!leagueId && eventId && matches.find(({ id }) => id === String(eventId))) || null;
      return league || match ? [new PromotedCompetition(match, league)] : [];
    });
  }

  static fromRecommendationCompetition(recommended: readonly RecommendedCompetition[]): PromotedCompetition[] {
    return recommended.map(({ match, league }) => new PromotedCompetition(match, league));
  }
}
