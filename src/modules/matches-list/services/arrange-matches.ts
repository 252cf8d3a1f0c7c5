/*
 * Turns a flat list of matches into the shape that a list shows, chosen by `sortBy`. The sorting
 * itself is done by the `SortMatchesService` passed in, so nothing is kept between calls. Each
 * result carries `matches`; `groups` or `leagues` come along only where the chosen case builds
 * them. Only the two date cases put `matches` itself in order, so elsewhere the order to show is
 * that of the groups or leagues.
 */
import { Match } from '@modules/shared/models/match';
import { MatchesListSortBy } from '../matches-list-sort-by.enum';
import { LeagueMatches, MatchesGroup } from './classic-match-groups';
import { Promoted, SortMatchesService } from './sort-matches.service';

export interface Arrangement {
  readonly sortBy?: MatchesListSortBy | `${MatchesListSortBy}`;
  /** What comes first. */
  readonly promoted?: Promoted;
  /**
   * Goes before `promoted` within each sport, and is read only when sorting by position.
   */
  readonly special?: Promoted;
  /** What comes first, in place of what is promoted everywhere. */
  readonly custom?: Promoted;
  /**
   * Read only when sorting by position, and without effect there unless `promoted` or `special` is
   * given.
   */
  readonly limitMatchesPerGroup?: number;
}

/** A list is shown by its groups, by its leagues, or as one block of matches. */
export interface ArrangedMatches {
  readonly matches: readonly Match[];
  readonly groups?: readonly MatchesGroup[];
  readonly leagues?: readonly LeagueMatches[];
}

export function arrangeMatches(
  sorter: SortMatchesService,
  matches: readonly Match[],
  by: Arrangement,
): ArrangedMatches {
  const { sortBy, promoted, special, custom, limitMatchesPerGroup } = by;
  switch (sortBy) {
    case MatchesListSortBy.group:
      return { matches, groups: sorter.groupMatchesByGroup(matches) };
    case MatchesListSortBy.league:
      return { matches, groups: sorter.groupMatchesByLeague(matches) };
    case MatchesListSortBy.rank:
      return { matches, groups: sorter.groupMatchesByRank(matches) };
    case MatchesListSortBy.position: {
      const groups = sorter.groupMatchesByPositionSortByPositionAndCms(
        matches,
        promoted,
        special,
        limitMatchesPerGroup,
      );
      return { matches, groups };
    }
    case MatchesListSortBy.promotedLeaguesCms: {
      const groups = sorter.groupMatchesByPositionSortByPositionAndCms(matches, promoted);
      // An empty `custom` still replaces `promoted`, because only null or undefined falls through.
      const first = custom ?? promoted;
      return {
        matches,
        groups: groups.map((group) => ({
          ...group,
          matches: sorter.sortMatchesByLeaguesOfCms(group.matches, first),
        })),
      };
    }
    case MatchesListSortBy.topPrePromoted: {
      // Promotion has to come before grouping: leagues keep the order of their first match within
      // a sport, so a promoted match pulls its whole league forward, while the league itself is
      // sorted by start.
      const sorted = sorter.sortMatchesByCms(matches, promoted);
      return { matches, groups: sorter.groupMatchesByDisciplineSortedByLeagueAndDateOrAlphabetically(sorted) };
    }
    case MatchesListSortBy.dateMultiCombined:
      return { matches, leagues: sorter.sortGroupsByCms(sorter.sortMatchesByDateAndGroupByLeague(matches), promoted) };
    case MatchesListSortBy.dateMultiCombinedAndCustomCms:
      // Without `custom` the leagues keep their own order; `promoted` is no fallback here.
      return { matches, leagues: sorter.sortGroupsByCms(sorter.sortMatchesByDateAndGroupByLeague(matches), custom) };
    case MatchesListSortBy.dateCombined:
    case MatchesListSortBy.dateNotGrouped:
      return { matches: sorter.sortMatchesByDate(matches) };
    default:
      return { matches };
  }
}
