import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { mapFilter } from '@modules/shared/helpers/stream-operators';
import { map, Observable, switchMap } from 'rxjs';

/** Feeds an engine with the live matches that have an e-sports stream. */
@Injectable()
export class EsportStreamV2Updater {
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    this.storage.setupFromPackages(this.packages.followWithChannels(() => this.requestPackage()));
    this.storage.init();
  }

  private requestPackage(): Observable<FullPackageApi2> {
    return this.repository.getMatchesLive(true).pipe(
      mapFilter(({ abiosEnabled }) => !!abiosEnabled),
      switchMap((matches) =>
        this.repository
          .getPrimaryMarketsWithDescForMatchesForTop(matches, true)
          .pipe(map(([markets, marketsDesc]) => ({ matches, markets, marketsDesc }))),
      ),
    );
  }
}
