import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { LeagueMatches } from '../services/classic-match-groups';
import { LEAGUE, REGION } from '../services/classic-match-order';

/** A league of a group, as its heading and its rows show it. */
export interface LeagueToShow {
  readonly league: SportsGroup;
  readonly region?: SportsGroup;
  readonly matches: readonly Match[];
}

/** In the order in which the leagues first appear. */
export function groupByLeague(matches: readonly Match[]): readonly LeagueToShow[] {
  const leagues = new Map<number, LeagueToShow & { readonly matches: Match[] }>();
  for (const match of matches) {
    const league = match.sportsGroups[LEAGUE];
    if (league) {
      const entry = leagues.get(league.id) ?? { league, region: match.sportsGroups[REGION], matches: [] };
      leagues.set(league.id, entry);
      entry.matches.push(match);
    }
  }
  return [...leagues.values()];
}

/** Leagues that are arranged already: the days of each one after the other. */
export function takeDays(leagues: readonly LeagueMatches[]): readonly LeagueToShow[] {
  return leagues.flatMap(({ matchesSortedByDate }) =>
    groupByLeague([...matchesSortedByDate.values()].flatMap(({ matches }) => matches)),
  );
}

/** The first rows of the leagues. Those without any are left out. */
export function cutLeagues(leagues: readonly LeagueToShow[], rows: number): readonly LeagueToShow[] {
  let left = rows;
  return leagues.flatMap((entry) => {
    const matches = entry.matches.slice(0, left);
    left -= matches.length;
    return matches.length > 0 ? { ...entry, matches } : [];
  });
}
