import { Recommendation } from '@modules/core/api-providers/recommendation';
import { RecommendationType } from './recommendation-type.enum';

/** A map, because a plain record would put a subcategory such as "2026" first. */
export type RecommendationsBySubcategory = ReadonlyMap<string, readonly Recommendation[]>;

/** The recommendations of the type, by subcategory in the order of the texts; the general group "" comes last. */
export function groupBySubcategory(
  recommendations: readonly Recommendation[],
  type: RecommendationType,
): RecommendationsBySubcategory {
  const groups = new Map<string, Recommendation[]>();
  const chosen = recommendations.filter(({ recommendationType }) => recommendationType === type);
  for (const recommendation of chosen.sort((a, b) => a.position - b.position)) {
    const group = groups.get(recommendation.subcategory);
    if (group) {
      group.push(recommendation);
    } else {
      groups.set(recommendation.subcategory, [recommendation]);
    }
  }
  return new Map([...groups].sort(([a], [b]) => (!a ? 1 : !b || a < b ? -1 : 1)));
}
