import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';

/** A league or a match that stands before all others: one of the two is set. */
export class PromotedCompetition {
  constructor(
    readonly match: MatchApi2 | null,
    readonly league: SportsGroupWithCountApi2 | null,
  ) {}
}
