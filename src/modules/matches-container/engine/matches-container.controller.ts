/*
 * Turns a configuration into one source of matches, either a full package or a plain request, and
 * hands it to the provider. `configChange` sets the configuration first, then the source, and
 * restarts the loaders last, so that they start with both in place. Live packages that were loaded
 * for the whole conference are also put into the shared service, where another list can pick them
 * up.
 */
import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { EMPTY, Observable, take, tap } from 'rxjs';
import { LiveConferenceSharedDataService } from './live-conference-shared-data.service';
import { MatchesContainerConfig } from './matches-container-config';
import { MatchesDataProvider } from './matches-data-provider';

/** Tells an engine without a `DataStorage` which matches to load. */
@Injectable()
export class MatchesContainerController {
  private readonly provider = inject(MatchesDataProvider);
  private readonly repository = inject(MatchesRepository);
  private readonly sharedData = inject(LiveConferenceSharedDataService);

  configChange(config: MatchesContainerConfig): void {
    this.provider.setConfig(config);
    // The live modes are looked at first, so they win when a pre-match mode is set as well.
    if (
      config.useLiveConferenceFullPackage ||
      config.liveSingleFullPackageMode ||
      config.liveConferenceFullPackageMode
    ) {
      this.provider.liveConferenceFullPackageMode(this.chooseLiveConferencePackage(config));
    } else if (config.preMatchesViewFullPackageMode) {
      this.provider.prematchesFullPackageMode(
        this.repository.getPrematchesViewFullPackage(config.selectedLeaguesIds ?? []),
      );
    } else {
      this.provider.setHttpSource(this.chooseHttpMatchesSource(config));
    }
    // The branches above merely put a source in place; without this the loaders would not be told
    // to begin again.
    this.provider.restart();
  }

  chooseHttpMatchesSource(config: MatchesContainerConfig): Observable<readonly MatchApi2[]> {
    const { selectedLeaguesIds, selectedMatchesIds, singleMatchId } = config;
    // Completes without a value, so no match comes by request, whatever else is chosen.
    if (config.isTopFive) {
      return EMPTY;
    }
    // An empty list of leagues falls through to the next choice.
    if (selectedLeaguesIds?.length) {
      return this.repository.getMatchesPreForLeagues(selectedLeaguesIds, config.limit);
    }
    // An empty array passes this test, so a list with nothing chosen doesn't fall back to all live
    // matches.
    if (selectedMatchesIds) {
      return this.chooseSelectedMatches(selectedMatchesIds, config);
    }
    return singleMatchId ? this.repository.getMatchInArray(singleMatchId) : this.repository.getMatchesLive(true);
  }

  private chooseSelectedMatches(
    ids: readonly string[],
    { isPre, isLive }: MatchesContainerConfig,
  ): Observable<readonly MatchApi2[]> {
    if (isPre) {
      return this.repository.getMatchesPreByIds(ids);
    }
    return isLive ? this.repository.getSelectedMatchesLive(ids) : this.repository.getMatchesByIds(ids);
  }

  private chooseLiveConferencePackage(config: MatchesContainerConfig): Observable<FullPackageApi2> {
    // Ends after one package, as a request would; a package shared later doesn't reach this list
    // through this source.
    if (config.useLiveConferenceFullPackage) {
      return this.sharedData.data$.pipe(take(1));
    }
    // The filtered package isn't shared, since it holds a part of the matches. The full one is
    // shared when its answer arrives, not when this method is called.
    return config.liveSingleFullPackageMode
      ? this.repository.getLiveConferenceFilteredFullPackage(config.selectedLeaguesIds ?? [])
      : this.repository.getLiveConferenceFullPackage().pipe(tap((answer) => this.sharedData.data$.next(answer)));
  }
}
