import { Provider } from '@angular/core';
import { Loader } from '@modules/core/loading/loader';
import { MarketsApi2Loader } from '../loaders/markets-api2-loader';
import { MatchesApi2Loader } from '../loaders/matches-api2-loader';
import { MatchesCommon } from '../loaders/matches-common';
import { MatchesStatsApi2Loader } from '../loaders/matches-stats-api2-loader';
import { PrimaryColumnConfigApi2Loader } from '../loaders/primary-column-config-api2-loader';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { CommonUpdater } from '../updaters/common-updater';
import { DataStorage } from '../updaters/data-storage';
import { EmptyPrimaryColumnConfigsUpdater } from '../updaters/empty-primary-column-configs-updater';
import { MarketsUpdater } from '../updaters/markets-updater';
import { MatchStatsUpdater } from '../updaters/match-stats-updater';
import { MatchesUpdater } from '../updaters/matches-updater';
import { PrimaryColumnConfigsUpdater } from '../updaters/primary-column-configs-updater';
import { MatchesContainerController } from './matches-container.controller';
import { MatchesDataProvider } from './matches-data-provider';
import { MatchesPlayerBetsHelper } from './matches-player-bets-helper';

export interface MatchesEngineOptions {
  /** The matches are chosen by `configChange` of `MatchesContainerController`. */
  readonly withoutDataStorage?: boolean;
  /** The screen's markets don't stand in columns. */
  readonly withoutPrimaryColumns?: boolean;
}

/** For the providers of a component: an engine of its own, which lives as long as it does. */
export function provideMatchesEngine(options: MatchesEngineOptions = {}): Provider[] {
  return [
    MatchesContainerController,
    MatchesPlayerBetsHelper,
    CommonUpdater,
    MatchesUpdater,
    MarketsUpdater,
    MatchStatsUpdater,
    options.withoutPrimaryColumns
      ? { provide: PrimaryColumnConfigsUpdater, useClass: EmptyPrimaryColumnConfigsUpdater }
      : PrimaryColumnConfigsUpdater,
    // Null, so that the storage of an engine further up is not taken for this one's.
    options.withoutDataStorage ? { provide: DataStorage, useValue: null } : DataStorage,
    Loader,
    MatchesCommon,
    MatchesApi2Loader,
    MarketsApi2Loader,
    MatchesStatsApi2Loader,
    PrimaryColumnConfigApi2Loader,
    MatchesDataProvider,
    MatchesDataSelectors,
  ];
}
