import { MatchApi2 } from './match-api2';

/** One page of the match calendar. */
export class MatchesPage {
  constructor(
    /** How many matches all pages hold together. */
    readonly matchesCount: number,
    readonly matches: readonly MatchApi2[],
  ) {}
}
