import { MatchApi2 } from '../models/match-api2';

/** What the first generation of the offer calls a match of the second: "bc:7001" is 7001. */
export function classicMatchId(id: MatchApi2['id']): number {
  return Number(id.slice(id.indexOf(':') + 1));
}
