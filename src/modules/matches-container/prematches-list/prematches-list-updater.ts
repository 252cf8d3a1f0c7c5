/*
 * Supplies the data storage with the packages of one league. A call of init sets how matches are
 * subscribed to and which additions are let in, hands over the stream of packages, and starts the
 * storage last. The filters come from the address of the page and are part of each request.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { map, tap } from 'rxjs';
import { AddMarketFilterType } from '../updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '../updaters/add-match-filter.enum';
import { DataStorage } from '../updaters/data-storage';
import { SubscriptionBy } from '../updaters/subscription-by.enum';
import { getPrematchesPackage, PrematchesFilters, readPrematchesFilters } from './get-prematches-package';

/** Feeds the engine of a league's list. */
@Injectable()
export class PrematchesListUpdater {
  private readonly filters$ = inject(ActivatedRoute).queryParams.pipe(map(readPrematchesFilters));
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  /** The league whose matches came last. */
  loadedLeagueId?: number;

  init(leagueId: number, subscriptionBy = SubscriptionBy.league): void {
    this.storage.subscribeMatchesBy(subscriptionBy);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.addMatchLive);
    // The closure keeps the league it was made for. Since tap runs before the package goes on,
    // loadedLeagueId is already set when the storage receives the matches; a request without an
    // answer leaves it as it was.
    const request = (filters: PrematchesFilters) =>
      getPrematchesPackage(this.repository, [leagueId], filters).pipe(tap(() => (this.loadedLeagueId = leagueId)));
    this.storage.setupFromPackages(this.packages.followWithChannels(request, this.filters$));
    this.storage.init();
  }
}
