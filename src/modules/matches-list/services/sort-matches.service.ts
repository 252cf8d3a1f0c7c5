import { Injectable } from '@angular/core';
import { PromotedEventsTransformed } from '@modules/core/recommendations/promoted-events/promoted-events-transformed';
import { formatDateFigures } from '@modules/shared/helpers/date-figures';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { LeagueDays, LeagueMatches, MatchesByDay, MatchesGroup, SportMatches } from './classic-match-groups';
import { compareByTime, compareByTree, LEAGUE, positionOf, sortMatches, SPORT } from './classic-match-order';

/** Any of the two lists may be missing. */
export type Promoted = Partial<PromotedEventsTransformed>;

/** Puts the matches of first-generation lists in order and into groups. What it is given stays as it is. */
@Injectable({ providedIn: 'root' })
export class SortMatchesService {
  /** The visible matches by sport, in the order of their first matches. */
  groupMatchesByGroup(matches: readonly Match[]): SportMatches[] {
    const sports = groupMatches(matches, ({ isVisible, group }) => (isVisible ? group : undefined));
    return sports.map(([group, ofSport]) => ({ ...group, matches: ofSport }));
  }

  /** The visible matches by league, in the order of the leagues. */
  groupMatchesByLeague(matches: readonly Match[]): MatchesGroup[] {
    return groupMatches(matches, namedLeagueOf)
      .map(([league, ofLeague]) => toGroup(league, ofLeague))
      .sort(compareGroups);
  }

  /** All matches by sport: in the order of their sports, then league by league, then of their start. */
  groupMatchesByDisciplineSortedByLeagueAndDateOrAlphabetically(matches: readonly Match[]): MatchesGroup[] {
    return groupMatches(matches, ({ sportsGroups }) => sportsGroups[SPORT])
      .map(([sport, ofSport]) => {
        const leagues = groupMatches(ofSport, ({ sportsGroups }) => sportsGroups[LEAGUE]);
        return toGroup(
          sport,
          leagues.flatMap(([, ofLeague]) => this.sortMatchesByDate(ofLeague)),
        );
      })
      .sort((a, b) => (a.position ?? NaN) - (b.position ?? NaN));
  }

  /** The visible matches by day, each day in the order of their start. */
  sortAndGroupMatchesByDate(matches: readonly Match[]): MatchesByDay {
    const days = new Map<string, { matches: Match[]; date: string }>();
    for (const match of this.sortMatchesByDate(matches.filter(({ isVisible, date }) => isVisible && date))) {
      const day = formatDateFigures(match.date, 'yyyy-MM-dd');
      const entry = days.get(day) ?? { matches: [], date: match.date };
      days.set(day, entry);
      entry.matches.push(match);
    }
    return days;
  }

  /** All matches by start, then by name. */
  sortMatchesByDate(matches: readonly Match[]): Match[] {
    return sortMatches(matches, compareByTime);
  }

  sortByDateAndAlphabeticallyNotGroup(matches: readonly Match[]): Match[] {
    return this.sortMatchesByDate(matches);
  }

  /** As `groupMatchesByLeague`, each league by days. */
  sortMatchesByDateAndGroupByLeague(matches: readonly Match[]): LeagueMatches[] {
    return this.groupMatchesByLeague(matches).map((league) => ({
      ...league,
      matchesSortedByDate: this.sortAndGroupMatchesByDate(league.matches),
    }));
  }

  /** The visible matches by league and day; the leagues by their ids. */
  sortMatchesByLeaugesDate(matches: readonly Match[]): LeagueDays[] {
    return groupMatches(matches, ({ isVisible, sportsGroups }) => (isVisible ? sportsGroups[LEAGUE] : undefined))
      .sort(([a], [b]) => a.id - b.id)
      .map(([league, ofLeague]) => {
        const [sport, region] = ofLeague[0]?.sportsGroups ?? [];
        return {
          matchesSortedByDate: this.sortAndGroupMatchesByDate(ofLeague),
          league: league.name,
          leagueId: league.id,
          region: region?.name ?? '',
          sport: sport?.name ?? '',
          label: region?.label ?? '',
        };
      });
  }

  /** The visible matches with a rank by sport; the sport with the highest rank first. */
  groupMatchesByRank(matches: readonly Match[]): SportMatches[] {
    const ranked = matches.filter(({ rank }) => typeof rank === 'number');
    const highest = (group: SportMatches) => Math.max(...group.matches.map(rankOf));
    return this.groupMatchesByGroup(ranked).sort((a, b) => highest(b) - highest(a));
  }

  /** The last one of several. */
  findMatchWithHighestRank(matches: readonly Match[]): Match | undefined {
    return matches.reduce<Match | undefined>(
      (best, match) => (best && rankOf(best) > rankOf(match) ? best : match),
      undefined,
    );
  }

  /** All matches, the highest rank first. */
  sortMatchesByRank(matches: readonly Match[]): Match[] {
    return [...matches].sort((a, b) => rankOf(b) - rankOf(a));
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
    const groups = this.groupMatchesByGroup(matches).sort(compareGroups);
    for (const group of groups) {
      group.matches = sortMatches(group.matches, compareByTree);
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
    return putFirst(groups, promoted, ({ id }) => id);
  }

  /** The matches of the promoted leagues first, league by league in the order of their promotion. */
  sortMatchesByLeaguesOfCms(matches: readonly Match[], promoted?: Promoted): Match[] {
    return putFirst(matches, promoted, ({ sportsGroups }) => sportsGroups[LEAGUE]?.id ?? NaN);
  }

  /** The promoted leagues first, and an entry for each day of a league. */
  sortLeaguesByCms(leagues: readonly LeagueDays[], promoted?: Promoted): LeagueDays[] {
    return putFirst(leagues, promoted, ({ leagueId }) => leagueId).flatMap((league) =>
      [...league.matchesSortedByDate].map((day) => ({ ...league, matchesSortedByDate: new Map([day]) })),
    );
  }
}

/** In the order of their first matches; those without a group are left out. */
function groupMatches(
  matches: readonly Match[],
  groupOf: (match: Match) => SportsGroup | undefined,
): [SportsGroup, Match[]][] {
  const groups = new Map<number, [SportsGroup, Match[]]>();
  for (const match of matches) {
    const group = groupOf(match);
    if (group) {
      const entry = groups.get(group.id) ?? [group, []];
      groups.set(group.id, entry);
      entry[1].push(match);
    }
  }
  return [...groups.values()];
}

function toGroup({ id, name, label, position }: SportsGroup, matches: readonly Match[]): MatchesGroup {
  return { id, name, label, position, matches };
}

function namedLeagueOf({ isVisible, sportsGroups }: Match): SportsGroup | undefined {
  const league = sportsGroups[LEAGUE];
  return isVisible && league?.id && league.name && league.label ? league : undefined;
}

function putFirst<Entry>(entries: readonly Entry[], promoted: Promoted | undefined, idOf: (entry: Entry) => number) {
  const front = new Set((promoted?.leagueId ?? []).flatMap((id) => entries.filter((entry) => idOf(entry) === id)));
  return [...front, ...entries.filter((entry) => !front.has(entry))];
}

function promotionTests({ eventId = [], leagueId = [] }: Promoted = {}): ((match: Match) => boolean)[] {
  // Editors write the ids of matches as numbers or as texts.
  const events = new Set(eventId.map(String));
  return [
    ({ id, isLive, isPre }) => isLive && !isPre && events.has(String(id)),
    ({ sportsGroups }) => leagueId.includes(sportsGroups?.[LEAGUE]?.id ?? NaN),
  ];
}

/** Their sports decide where one of the groups has no position. */
function compareGroups(a: MatchesGroup, b: MatchesGroup): number {
  return Number.isInteger(a.position) && Number.isInteger(b.position)
    ? a.position! - b.position!
    : positionOf(a.matches[0], SPORT) - positionOf(b.matches[0], SPORT);
}

function rankOf({ rank }: Match): number {
  return rank ?? -Infinity;
}
