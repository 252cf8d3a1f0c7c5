/*
 * Sorts matches, and groups of matches, by chains of comparisons. Each comparison returns a
 * number, and `||` passes on to the next key when the one before gives 0. Every sort works on a
 * copy, so the caller's readonly lists keep their order, and full ties stay as they came because
 * sorting is stable.
 */
import { compareNames } from '@modules/shared/helpers/compare-names';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { Matches, MatchesGroups, MatchesGroups2 } from './match-groups';

type Compare = (a: MatchApi2, b: MatchApi2) => number;

/**
 * Equal strings skip the parsing. A date that cannot be parsed gives NaN, which is falsy, so a
 * chain goes on to its next key.
 */
const byStart = (a: Pick<MatchApi2, 'date'>, b: Pick<MatchApi2, 'date'>): number =>
  a.date === b.date ? 0 : Date.parse(a.date) - Date.parse(b.date);

const byHome: Compare = (a, b) => compareNames(a.participants.home, b.participants.home);

const bySportsGroups: Compare = (a, b) =>
  a.discipline.order - b.discipline.order || a.region.order - b.region.order || a.league.order - b.league.order;

export function sortByStart<Entry extends Pick<MatchApi2, 'date'>>(matches: readonly Entry[]): readonly Entry[] {
  return [...matches].sort(byStart);
}

export function sortByStartAndHome(matches: Matches): Matches {
  return [...matches].sort((a, b) => byStart(a, b) || byHome(a, b));
}

export function sortByStartAndPlayers(matches: Matches): Matches {
  return [...matches].sort(
    (a, b) => byStart(a, b) || byHome(a, b) || compareNames(a.participants.away, b.participants.away),
  );
}

export function sortByStartAndSportsGroups(matches: Matches): Matches {
  return [...matches].sort((a, b) => byStart(a, b) || bySportsGroups(a, b) || byHome(a, b));
}

/**
 * Compares the first home name alone, as an empty string if there is none.
 */
export function sortBySportsGroups(matches: Matches): Matches {
  return [...matches].sort(
    (a, b) => bySportsGroups(a, b) || byStart(a, b) || compareNames(a.home[0] ?? '', b.home[0] ?? ''),
  );
}

export function sortByLeagueAndStart(matches: Matches): Matches {
  return [...matches].sort((a, b) => a.league.order - b.league.order || byStart(a, b) || byHome(a, b));
}

/**
 * Reads just the first match of each group, so a group must already hold a single league.
 */
export function sortLeaguesByOrderAndName(leagues: MatchesGroups): MatchesGroups {
  return [...leagues].sort(([a], [b]) =>
    a && b ? a.league.order - b.league.order || compareNames(a.league.name, b.league.name) : 0,
  );
}

export function sortGroupsBySportsGroups(groups: MatchesGroups2): MatchesGroups2 {
  return [...groups].sort(([a], [b]) => (a?.[0] && b?.[0] ? bySportsGroups(a[0], b[0]) : 0));
}

/** The disciplines of the matches, each once, by their `order`. */
export function disciplinesOf(matches: Matches): SportsGroupApi2[] {
  // A repeated id keeps its first place in the map but takes the record of the later match.
  const disciplines = new Map(matches.map(({ discipline }) => [discipline.id, discipline]));
  return [...disciplines.values()].sort((a, b) => a.order - b.order);
}
