import { SportsGroupCountJson } from './offer-json';

/** How many matches stand below a group. Frozen. */
export class SportsGroupCountApi2 {
  constructor(
    readonly prematch: number,
    /** The server doesn't tell; only counts made here have it. */
    readonly live?: number,
  ) {
    Object.freeze(this);
  }

  static fromJson(count: SportsGroupCountJson | null | undefined): SportsGroupCountApi2 | null {
    return count ? new SportsGroupCountApi2(count.prematch) : null;
  }
}
