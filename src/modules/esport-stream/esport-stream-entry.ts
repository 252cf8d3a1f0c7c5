import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';

/** A match that can be watched, as it was when the list of streams was made. It is of the edition's generation. */
export interface EsportStreamEntry {
  readonly matchApi2?: MatchApi2;
  readonly match?: Match;
}

/** As it stands in the address of the stream's own page. */
export function streamIdOf({ matchApi2, match }: EsportStreamEntry): string {
  return String(matchApi2?.id ?? match?.id);
}
