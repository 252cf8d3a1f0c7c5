import { LAST_SPORTS_GROUP_ORDER } from './sports-group-api2';
import { SportsGroupCountApi2 } from './sports-group-count-api2';
import { SportsGroupWithCountApi2 } from './sports-group-with-count-api2';

/** Stands in for a group that a match names but nobody knows. */
export class InvalidSportsGroupApi2 extends SportsGroupWithCountApi2 {
  static createInvalid(id: number, parentId: number | null): InvalidSportsGroupApi2 {
    return new InvalidSportsGroupApi2(id, '', new SportsGroupCountApi2(0), parentId, LAST_SPORTS_GROUP_ORDER, '');
  }
}
