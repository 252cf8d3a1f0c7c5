import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';

/** All that a match list needs at first. */
export interface FullPackageApi2 {
  readonly matches: readonly MatchApi2[];
  /** The markets of the primary columns. */
  readonly markets: readonly MarketApi2[];
  /** What the same markets and their selections are called. */
  readonly marketsDesc: readonly MarketWithNamesApi2[];
}
