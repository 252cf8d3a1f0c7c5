import { Helper } from '../helpers/helper';
import { SportsGroupJson } from './offer-json';
import { recordsFromJson } from './records-from-json';
import { SportsGroup } from './sports-group';

/** The order of a group that has none: behind all others. */
export const LAST_SPORTS_GROUP_ORDER = 99999999;

/** The label of a group as it stands in addresses. */
export function sportsGroupLabel({ label, names }: SportsGroupJson): string {
  return Helper.stringToUrl(label ?? names?.['en'] ?? '');
}

/** A node of the offer tree: discipline, region or league. Frozen, because many subscribers share it. */
export class SportsGroupApi2 {
  constructor(
    readonly id: number,
    readonly name: string,
    /** null for a discipline. */
    readonly parentId: number | null,
    readonly order: number,
    readonly label: string,
  ) {
    Object.freeze(this);
  }

  static fromJson(json: SportsGroupJson): SportsGroupApi2 {
    return new SportsGroupApi2(
      json.sports_group_id,
      json.name,
      json.parent_id,
      json.order || LAST_SPORTS_GROUP_ORDER,
      sportsGroupLabel(json),
    );
  }

  static fromJsonArray(list: readonly (SportsGroupJson | null | undefined)[] | null | undefined): SportsGroupApi2[] {
    return recordsFromJson(
      list?.filter((json) => !!json),
      SportsGroupApi2.fromJson,
    );
  }

  static getDiscipline<Group>(groups: readonly Group[]): Group | undefined {
    return groups[0];
  }

  static getRegion<Group>(groups: readonly Group[]): Group | undefined {
    return groups[1];
  }

  static getLeague<Group>(groups: readonly Group[]): Group | undefined {
    return groups[2];
  }

  /** What the visualisation widgets read of a group. */
  static toApi1PartialVisualizations({ label, name }: SportsGroupApi2): SportsGroup {
    return new SportsGroup({ label, name });
  }
}
