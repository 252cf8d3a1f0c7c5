import { MatchApi2 } from '@modules/shared/models/match-api2';

export type Matches = readonly MatchApi2[];
/** Each group stands for the discipline, league or day of its first match; the groups come in the order of these. */
export type MatchesGroups = readonly Matches[];
/** Groups that are split again. */
export type MatchesGroups2 = readonly MatchesGroups[];
export type MatchesGroups3 = readonly MatchesGroups2[];

export function groupByDiscipline<Entry extends { readonly discipline: { readonly id: number } }>(
  matches: readonly Entry[],
): (readonly Entry[])[] {
  return groupMatches(matches, ({ discipline }) => discipline.id);
}

export function groupByRegion(matches: Matches): Matches[] {
  return groupMatches(matches, ({ region }) => region.id);
}

export function groupByLeague<Entry extends { readonly league: { readonly id: number } }>(
  matches: readonly Entry[],
): (readonly Entry[])[] {
  return groupMatches(matches, ({ league }) => league.id);
}

/** By the days of the device's time zone. */
export function groupByDay(matches: Matches): Matches[] {
  return groupMatches(matches, ({ date }) => new Date(date).toDateString());
}

export function groupByStart(matches: Matches): Matches[] {
  return groupMatches(matches, ({ date }) => Date.parse(date));
}

function groupMatches<Entry>(
  matches: readonly Entry[],
  keyOf: (match: Entry) => number | string,
): (readonly Entry[])[] {
  const groups = new Map<number | string, Entry[]>();
  for (const match of matches) {
    const key = keyOf(match);
    const group = groups.get(key);
    if (group) {
      group.push(match);
    } else {
      groups.set(key, [match]);
    }
  }
  return [...groups.values()];
}
