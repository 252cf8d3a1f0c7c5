import { Injectable } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { PromotedEventsTransformed } from '@modules/sidebar-sports/promoted-events/promoted-events-transformed';

/** A sport with those of its matches that a list shows. */
export type SportMatches = SportsGroup & { matches: Match[] };

/** Any of the two lists may be missing. */
type Promoted = Partial<PromotedEventsTransformed>;

const REGION = 1;
const LEAGUE = 2;

/** Puts the matches of first-generation lists in order and into groups. */
@Injectable({ providedIn: 'root' })
export class SortMatchesService {
  /** The visible matches by sport, in the order of their first matches. */
  groupMatchesByGroup(matches: readonly Match[]): SportMatches[] {
    const groups = new Map<number, SportMatches>();
    for (const match of matches) {
      const sport = match.isVisible && match.group;
      if (sport) {
        const group = groups.get(sport.id) ?? { ...sport, matches: [] };
        groups.set(sport.id, group);
        group.matches.push(match);
      }
    }
    return [...groups.values()];
  }

  /**
   * The visible matches by sport, all in the order of the sports tree. What is promoted comes first.
   * The limit for each sport counts only when there is something that could come first.
   */
  groupMatchesByPositionSortByPositionAndCms(
    matches: readonly Match[],
    promoted?: Promoted,
    special?: Promoted,
    limit?: number,
  ): SportMatches[] {
    const groups = this.groupMatchesByGroup(matches).sort(compareSports);
    for (const group of groups) {
      group.matches.sort(compareByTree);
      if (promoted || special) {
        group.matches = this.sortMatchesByCms(group.matches, promoted, special).slice(0, limit);
      }
    }
    return this.sortGroupsByCms(groups, promoted);
  }

  /** Live matches and leagues that are special, then those that are promoted, then the rest. */
  sortMatchesByCms(matches: readonly Match[], promoted?: Promoted, special?: Promoted): Match[] {
    const isWanted = [...promotionTests(special), ...promotionTests(promoted), () => true];
    const buckets = isWanted.map((): Match[] => []);
    for (const match of matches) {
      buckets[isWanted.findIndex((test) => test(match))]?.push(match);
    }
    return buckets.flat();
  }

  /** The promoted ones first, in the order of their promotion. */
  sortGroupsByCms<Group extends { readonly id: number }>(groups: readonly Group[], promoted?: Promoted): Group[] {
    const front = new Set((promoted?.leagueId ?? []).flatMap((leagueId) => groups.filter(({ id }) => id === leagueId)));
    return [...front, ...groups.filter((group) => !front.has(group))];
  }
}

function promotionTests({ eventId = [], leagueId = [] }: Promoted = {}): ((match: Match) => boolean)[] {
  // Editors write the ids of matches as numbers or as texts.
  const events = new Set(eventId.map(String));
  return [
    ({ id, isLive, isPre }) => isLive && !isPre && events.has(String(id)),
    ({ sportsGroups }) => leagueId.includes(sportsGroups?.[LEAGUE]?.id ?? NaN),
  ];
}

function compareSports(a: SportMatches, b: SportMatches): number {
  return Number.isInteger(a.position) && Number.isInteger(b.position)
    ? a.position! - b.position!
    : positionOf(a.matches[0], 0) - positionOf(b.matches[0], 0);
}

/** A missing position or date decides nothing. */
function compareByTree(a: Match, b: Match): number {
  return (
    positionOf(a, REGION) - positionOf(b, REGION) ||
    positionOf(a, LEAGUE) - positionOf(b, LEAGUE) ||
    Date.parse(a.date) - Date.parse(b.date) ||
    compareCodes(a.participants.home, b.participants.home)
  );
}

function positionOf(match: Match | undefined, level: number): number {
  return match?.sportsGroups?.[level]?.position ?? NaN;
}

function compareCodes(a: string, b: string): number {
  return a === b ? 0 : a < b ? -1 : 1;
}
