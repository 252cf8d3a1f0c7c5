import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';

/** Copies of the groups that count only these coming matches. */
export function countMatchesInGroups(
  groups: readonly SportsGroupWithCountApi2[],
  matches: readonly Pick<MatchApi2, 'sportsGroups'>[],
): SportsGroupWithCountApi2[] {
  const counts = new Map<number, number>();
  for (const { id } of matches.flatMap(({ sportsGroups }) => sportsGroups)) {
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return groups.map(
    ({ id, name, parentId, order, label }) =>
      new SportsGroupWithCountApi2(id, name, new SportsGroupCountApi2(counts.get(id) ?? 0, 0), parentId, order, label),
  );
}
