/*
 * Supplies the data storage with packages for a changing choice of leagues. After a single init
 * the component sends ids into leagues$, and each change of them or of the filters in the address
 * makes a new request. The same packages also tell the storage which matches need statistics.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { combineLatest, map, Observable, of, ReplaySubject } from 'rxjs';
import {
  getPrematchesPackage,
  PrematchesFilters,
  readPrematchesFilters,
} from '../prematches-list/get-prematches-package';
import { AddMarketFilterType } from '../updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '../updaters/add-match-filter.enum';
import { DataStorage } from '../updaters/data-storage';
import { SubscriptionBy } from '../updaters/subscription-by.enum';

/**
 * The order is that of the combineLatest in init.
 */
type Query = readonly [filters: PrematchesFilters, leaguesIds: readonly number[]];

/** A list that has never had leagues is empty. Later on one without leagues keeps what it shows. */
const NOTHING: FullPackageApi2 = { matches: [], markets: [], marketsDesc: [] };

/** Feeds the engine of a list of chosen leagues. */
@Injectable()
export class SelectedSportsViewUpdater {
  private readonly filters$ = inject(ActivatedRoute).queryParams.pipe(map(readPrematchesFilters));
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  /**
   * Replays the last choice, so ids sent before the storage follows the packages are not lost.
   */
  readonly leagues$ = new ReplaySubject<readonly number[]>(1);

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    let hasLeagues = false;
    const request = ([filters, leaguesIds]: Query): Observable<FullPackageApi2> => {
      // Once true, this stays true. A first [] gives the empty package, [5] a request, and a later
      // [] reaches getPrematchesPackage, which emits nothing, so no package replaces the matches
      // of league 5.
      hasLeagues ||= leaguesIds.length > 0;
      return hasLeagues ? getPrematchesPackage(this.repository, leaguesIds, filters) : of(NOTHING);
    };
    // combineLatest waits for both parts, so no request leaves before the first choice of leagues.
    const packages$ = this.packages.followWithChannels(request, combineLatest([this.filters$, this.leagues$]));
    this.storage.setupFromPackages(packages$);
    this.storage.setupStatisticsOf(packages$.pipe(map(({ matches }) => matches)));
    this.storage.init();
  }
}
