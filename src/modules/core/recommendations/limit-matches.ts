import { RecommendedCompetition } from './recommended-competition';

/** What one match counts against the limit. */
const SINGLE_MATCH = 1;

/**
 * Takes out each league or match with which there would be `limit` matches or more, and each league without coming
 * matches. Groups that are left empty go.
 */
export function limitMatches(
  groups: readonly (readonly RecommendedCompetition[])[],
  limit: number,
): readonly (readonly RecommendedCompetition[])[] {
  let total = 0;
  const fits = ({ match, league }: RecommendedCompetition) => {
    const count = match ? SINGLE_MATCH : (league?.count?.prematch ?? 0);
    if (count === 0 || total + count >= limit) {
      return false;
    }
    total += count;
    return true;
  };
  return groups.map((group) => group.filter(fits)).filter(({ length }) => length > 0);
}
