import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { Loader } from '@modules/core/loading/loader';
import { sportsRunOut } from '@modules/core/loading/sports-run-out';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { CommonUpdater } from '@modules/matches-container/updaters/common-updater';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { asyncScheduler, combineLatest, filter, map, Observable, subscribeOn } from 'rxjs';

/**
 * Feeds a list that shows the matches of its package and takes in no others until the next package. It asks for that
 * when one of its sports has run out of matches.
 */
export abstract class FixedListUpdater {
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);
  private readonly provider = inject(MatchesDataProvider);
  private readonly common = inject(CommonUpdater);
  private readonly destroyRef = inject(DestroyRef);

  /** Many leagues of few sports are better followed by sport. */
  protected readonly subscriptionBy: SubscriptionBy = SubscriptionBy.league;

  init(): void {
    this.storage.subscribeMatchesBy(this.subscriptionBy);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    // In a task of its own, so that a slow phone can draw and answer first.
    const packages$ = this.packages.followWithChannels(() => this.requestPackage()).pipe(subscribeOn(asyncScheduler));
    this.storage.setupFromPackages(packages$);
    this.storage.init();
    this.common
      .whileActive(this.needsMatches())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.packages.retry());
  }

  protected abstract requestPackage(): Observable<FullPackageApi2>;

  private needsMatches(): Observable<unknown> {
    return sportsRunOut(
      combineLatest([this.provider.getMatches(), this.provider.isDataLoaded()]).pipe(
        filter(([, isLoaded]) => isLoaded),
        map(([matches]) => new Set(matches.map(({ discipline }) => discipline.id))),
      ),
    );
  }
}
