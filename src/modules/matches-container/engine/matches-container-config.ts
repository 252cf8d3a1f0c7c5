import { MarketsHttpSourceType } from './markets-http-source-type.enum';

/** Which matches an engine without a `DataStorage` loads, and what it takes up from the socket. */
export interface MatchesContainerConfig {
  readonly isLive?: boolean;
  /** Wins over `isLive`. */
  readonly isPre?: boolean;
  /** Nothing is loaded over HTTP. */
  readonly isTopFive?: boolean;
  readonly selectedLeaguesIds?: readonly number[];
  readonly selectedMatchesIds?: readonly string[];
  readonly singleMatchId?: string;
  readonly limit?: number;
  /** New matches start before it. */
  readonly matchesDateTo?: Date;
  readonly disabledSocket?: boolean;
  /** The socket changes matches, and adds none. */
  readonly fromSocketOnlyUpdate?: boolean;
  readonly bypassMatchStateLiveFilter?: boolean;
  readonly liveConferenceFullPackageMode?: boolean;
  readonly preMatchesViewFullPackageMode?: boolean;
  /** The live conference's package is the one that another engine has loaded. */
  readonly useLiveConferenceFullPackage?: boolean;
  /** The live conference's package, for the selected leagues alone. */
  readonly liveSingleFullPackageMode?: boolean;
  readonly marketsHttpSourceType?: MarketsHttpSourceType;
  readonly allowMarketsWithoutPrimaryColumnId?: boolean;
  /** Neither markets nor the configurations of their columns are loaded. */
  readonly disableLoadPrimaryMarkets?: boolean;
  readonly disableLoadPrimaryColumns?: boolean;
}
