import { groupByDiscipline, groupByLeague } from '../selectors/match-groups';
import { sortByStart } from '../selectors/match-order';

/** What decides about a match, in both generations of the offer. */
export interface PromotedCandidate {
  readonly date: string;
  readonly marketsCount: number;
  readonly discipline: { readonly id: number };
  readonly league: { readonly id: number };
}

/**
 * The next matches of the promoted leagues that have markets. Each discipline gives about `limit` matches:
 * the same number from each of its leagues, so that no league fills the list alone.
 */
export function selectTopFivePromotedMatches<Entry extends PromotedCandidate>(
  limit: number,
  leaguesIds: readonly number[],
  matches: readonly Entry[],
): readonly Entry[] {
  const coming = sortByStart(matches.filter(({ marketsCount }) => marketsCount > 0));
  const promoted = leaguesIds.flatMap((id) => coming.filter(({ league }) => league.id === id));
  return groupByDiscipline(promoted).flatMap((discipline) => takeFromEachLeague(limit, groupByLeague(discipline)));
}

/** As few of each league as make `limit` in all, or more when the last round passes it. */
function takeFromEachLeague<Entry>(limit: number, leagues: readonly (readonly Entry[])[]): readonly Entry[] {
  const longest = Math.max(...leagues.map(({ length }) => length));
  for (let count = 1; count < longest; count++) {
    const taken = leagues.flatMap((league) => league.slice(0, count));
    if (taken.length >= limit) {
      return taken;
    }
  }
  return leagues.flat();
}
