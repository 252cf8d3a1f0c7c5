/*
 * Builds frozen group nodes that carry their match count, with the same label and order rules as
 * the nodes without one. A missing count stays null, which differs from a count of 0.
 */
import { SportsGroupJson } from './offer-json';
import { recordsFromJson } from './records-from-json';
import { LAST_SPORTS_GROUP_ORDER, sportsGroupLabel } from './sports-group-api2';
import { SportsGroupCountApi2 } from './sports-group-count-api2';

/** A node of the offer tree as the lists of sports groups bring it. Frozen. */
export class SportsGroupWithCountApi2 {
  constructor(
    readonly id: number,
    readonly name: string,
    readonly count: SportsGroupCountApi2 | null,
    /** null for a discipline. */
    readonly parentId: number | null,
    readonly order: number,
    readonly label: string,
  ) {
    Object.freeze(this);
  }

  /**
   * An order of 0 is treated like a missing one and goes last.
   */
  static fromJson(json: SportsGroupJson): SportsGroupWithCountApi2 {
    return new SportsGroupWithCountApi2(
      json.sports_group_id,
      json.name,
      SportsGroupCountApi2.fromJson(json.count),
      json.parent_id,
      json.order || LAST_SPORTS_GROUP_ORDER,
      sportsGroupLabel(json),
    );
  }

  static fromJsonArray(
    list: readonly (SportsGroupJson | null | undefined)[] | null | undefined,
  ): SportsGroupWithCountApi2[] {
    // Empty entries are dropped beforehand without a log; a missing list gives an empty array.
    return recordsFromJson(
      list?.filter((json) => !!json),
      SportsGroupWithCountApi2.fromJson,
    );
  }
}
