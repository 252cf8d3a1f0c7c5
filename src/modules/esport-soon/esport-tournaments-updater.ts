/*
 * Turns the editors' list of tournaments into a package of matches with their markets. init()
 * gives the storage its settings, then its source, and starts it last. A request takes three
 * steps, each waiting for the one before: the event ids, the matches with those ids, and the
 * markets of these matches.
 */
import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { EsportsData, EsportService } from '@modules/shared/services/page/esport.service';
import { defaultIfEmpty, map, Observable, switchMap, take } from 'rxjs';

/** Feeds a list with the tournaments that the editors have chosen: each is a match of the offer. */
@Injectable()
export class EsportTournamentsUpdater {
  private readonly matches = inject(MatchesRepository);
  private readonly markets = inject(MarketsRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);
  /**
   * Only the first data count for a request. Missing tournaments, or a source that completes
   * without a value, give an empty list. The ids become strings, as getPackage takes them: 512
   * turns into '512'.
   */
  private readonly matchesIds$ = inject(EsportService).esportsReadyData$.pipe(
    take(1),
    defaultIfEmpty<EsportsData, EsportsData>({}),
    map(({ tournaments }) => (tournaments ?? []).map(({ eventId }) => `${eventId}`)),
  );

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnOptional);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    // A function and not a finished stream, so the loader can ask anew.
    const request = () => this.matchesIds$.pipe(switchMap((ids) => this.getPackage(ids)));
    this.storage.setupFromPackages(this.packages.followWithChannels(request));
    this.storage.init();
  }

  /**
   * The markets are requested for the matches that came back, not for the ids asked for: if '1'
   * and '3' return out of '1', '2' and '3', two ids go on. The inner map sits inside switchMap
   * because it still needs matches for the package.
   */
  private getPackage(ids: readonly string[]): Observable<FullPackageApi2> {
    return this.matches
      .getMatchesByIds(ids)
      .pipe(
        switchMap((matches) =>
          this.markets
            .getMarketsWithDescByMatchesIds(pluck(matches, 'id'))
            .pipe(map(([markets, marketsDesc]) => ({ matches, markets, marketsDesc }))),
        ),
      );
  }
}
