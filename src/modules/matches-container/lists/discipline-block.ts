import { Matches, MatchesGroups } from '../selectors/match-groups';

/** A sport of a list with its leagues, as their headings and rows show them. */
export function createDisciplineBlock(leagues: MatchesGroups) {
  const matches = leagues.flat();
  return { discipline: matches[0]!.discipline, matches, leagues: leagues.map(createLeagueBlock) };
}

function createLeagueBlock(matches: Matches) {
  const { league, region } = matches[0]!;
  return { league, region, name: `${region.name} ${league.name}`, matches };
}
