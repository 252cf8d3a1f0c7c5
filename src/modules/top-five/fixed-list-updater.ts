import { inject } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { asyncScheduler, Observable, subscribeOn } from 'rxjs';

/** Feeds a list that shows the matches of its package and takes in no others until the next package. */
export abstract class FixedListUpdater {
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    // In a task of its own, so that a slow phone can draw and answer first.
    const packages$ = this.packages.followWithChannels(() => this.requestPackage()).pipe(subscribeOn(asyncScheduler));
    this.storage.setupFromPackages(packages$);
    this.storage.init();
  }

  protected abstract requestPackage(): Observable<FullPackageApi2>;
}
