import { SportMatches } from '@modules/matches-list/services/classic-match-groups';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** One sport of the first-generation live tree, with its live matches in display order. */
export interface SidebarSportsPackage {
  readonly sportsGroup: SportsGroup;
  readonly group: SportMatches;
}
