import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';

/** Feeds a list with the matches of one region or league. */
@Injectable()
export class EsportMatchesListV2PreUpdater {
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  init(sportsGroupId: number): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.discipline);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    const request = () => this.repository.getPrematchesViewFullPackage([sportsGroupId]);
    this.storage.setupFromPackages(this.packages.followWithChannels(request));
    this.storage.init();
  }
}
