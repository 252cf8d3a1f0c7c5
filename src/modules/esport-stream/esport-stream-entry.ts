import { MatchApi2 } from '@modules/shared/models/match-api2';

/** A match that can be watched, as it was when the list of streams was made. */
export interface EsportStreamEntry {
  readonly matchApi2: MatchApi2;
}
