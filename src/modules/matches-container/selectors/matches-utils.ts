import { Matches, MatchesGroups } from './match-groups';
import { sortByStartAndHome } from './match-order';

/** Steps that screens share which sort their matches without an engine. */
export class MatchesUtils {
  /** The matches of one league by start, then home side. */
  static sortMatchesOfLeague(matches: Matches): Matches {
    return sortByStartAndHome(matches);
  }

  static flatten(groups: MatchesGroups): Matches {
    return groups.flat();
  }
}
