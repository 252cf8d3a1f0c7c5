import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** A sport with the matches that were live when it joined the list. */
export interface MobileMenuLivePackage {
  readonly sportsGroup: SportsGroup;
  readonly group: SportWithMatches;
}

export type SportWithMatches = SportsGroup & { readonly matches: readonly Match[] };

/** The sports of the matches, by their ids in ascending order. */
export function groupBySportGroup(matches: readonly Match[]): SportWithMatches[] {
  const sports = new Map<number, SportsGroup & { matches: Match[] }>();
  for (const match of matches) {
    if (!match.group) {
      continue;
    }
    const sport = sports.get(match.group.id);
    if (sport) {
      sport.matches.push(match);
    } else {
      sports.set(match.group.id, { ...match.group, matches: [match] });
    }
  }
  return [...sports.values()].sort((a, b) => a.id - b.id);
}

export function packageHasOnlyThisInvisibleMatch({ group }: MobileMenuLivePackage, match: Match): boolean {
  return group.matches.length === 1 && group.matches[0]?.id === match.id && !match.isVisible;
}
