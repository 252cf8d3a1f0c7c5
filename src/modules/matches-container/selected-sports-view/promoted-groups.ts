import { groupByDiscipline, groupByLeague, MatchesGroups, MatchesGroups2 } from '../selectors/match-groups';
import { putFirst, putPromotedFirst } from '../selectors/promoted-order';

/** Sports and, inside them, leagues come in the order of the promoted ones; the others keep theirs. */
export function sortGroupedByDisciplineMatchesByPromotedLeaguesOrder(
  disciplines: MatchesGroups2,
  leaguesIds: readonly number[],
): MatchesGroups2 {
  const matches = putFirst(disciplines.flat(2), leaguesIds, ({ league }) => league.id);
  return groupByDiscipline(matches).map(groupByLeague);
}

/** Promoted leagues come first. Each holds lists of matches, such as days. */
export function sortGroupedMatchesByCmsOrder(leagues: MatchesGroups2, leaguesIds: readonly number[]): MatchesGroups2 {
  return putFirst(leagues, leaguesIds, ([list]) => list?.[0]?.league.id);
}

/** The leagues of recommended matches come first, then the promoted leagues. */
export function sortGroupedByLeaguesMatchesByPromotedLeaguesOrder(
  leagues: MatchesGroups,
  leaguesIds: readonly number[],
  matchesIds: readonly string[],
): MatchesGroups {
  return groupByLeague(putPromotedFirst(leagues.flat(), leaguesIds, matchesIds));
}
