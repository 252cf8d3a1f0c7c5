import { FilteredSportsGroup } from '@modules/core/api/classic/filtered-sports-groups.service';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** Which matches of its groups a list counts. */
export type SportsGroupsType = keyof SportsGroup['count'];

/** How many matches a list shows for a group: of the coming ones only those that pass the time filter. */
export function countMatches({ count, filteredCount }: FilteredSportsGroup, type: SportsGroupsType): number {
  return type === 'prematch' && filteredCount ? filteredCount.prematch : count[type];
}
