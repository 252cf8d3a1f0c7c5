import { Params } from '@angular/router';
import { SportsGroupLink } from '@modules/core/api-repository/sports-group-navigation';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { SportsGroupsCountKey } from './sports-groups-grid-view-config';

interface EntryFacts {
  readonly countKey: SportsGroupsCountKey;
  readonly link?: SportsGroupLink;
  /** The label of the region whose flag all entries have; null where each has its own, nothing until that is known. */
  readonly parentClass: string | null | undefined;
  readonly discipline?: SportsGroupWithCountApi2;
}

/** A line of the list. */
export interface SportsGroupEntry {
  readonly id: number;
  readonly name: string;
  readonly count?: number;
  readonly url?: string;
  readonly queryParams?: Params;
  /** The icon of a sport. */
  readonly icon?: string;
  /** The style class that draws a region's flag in place of the icon. */
  readonly iconClass?: string;
}

export function createSportsGroupEntry(
  group: SportsGroupWithCountApi2,
  { countKey, link, parentClass, discipline }: EntryFacts,
): SportsGroupEntry {
  const hasSportsIcon = parentClass === null && (group.parentId === null || !!discipline);
  return {
    id: group.id,
    name: group.name,
    count: group.count?.[countKey],
    url: link?.url,
    queryParams: link?.extras?.queryParams ?? undefined,
    icon: hasSportsIcon ? (discipline?.label ?? group.label) : undefined,
    iconClass: hasSportsIcon ? undefined : (parentClass ?? (parentClass === null ? group.label : '')),
  };
}
