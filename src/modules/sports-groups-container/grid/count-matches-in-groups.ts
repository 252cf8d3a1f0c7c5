import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';

/** Copies of the groups that count only these matches. The offer's answers may hold live ones, which aren't coming. */
export function countMatchesInGroups(
  groups: readonly SportsGroupWithCountApi2[],
  matches: readonly MatchApi2[],
): SportsGroupWithCountApi2[] {
  const counts = new Map<number, number>();
  const coming = matches.filter(({ state }) => !state.isLive);
  for (const { id } of coming.flatMap(({ sportsGroups }) => sportsGroups)) {
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return groups.map(
    ({ id, name, parentId, order, label }) =>
      new SportsGroupWithCountApi2(id, name, new SportsGroupCountApi2(counts.get(id) ?? 0, 0), parentId, order, label),
  );
}
