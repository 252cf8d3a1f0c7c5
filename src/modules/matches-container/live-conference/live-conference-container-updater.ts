import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { filter, switchMap, take } from 'rxjs';
import { PackageSource } from '../package-source';
import { AddMarketFilterType } from '../updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '../updaters/add-match-filter.enum';
import { DataStorage } from '../updaters/data-storage';
import { MatchStatsUpdater } from '../updaters/match-stats-updater';
import { SubscriptionBy } from '../updaters/subscription-by.enum';
import { LiveConferenceUpdaterContainer } from './live-conference-updater-container.service';

/** Feeds the engine of the live conference with all live matches, and takes in those that begin. */
@Injectable()
export class LiveConferenceContainerUpdater {
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(PackageSource);
  private readonly storage = inject(DataStorage);
  private readonly matchStats = inject(MatchStatsUpdater);
  private readonly shared = inject(LiveConferenceUpdaterContainer);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.destroyRef.onDestroy(() => this.shared.matches$.next(null));
  }

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.discipline);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.addMatchLive);
    const packages$ = this.packages.follow(() => this.repository.getLiveConferenceFullPackage());
    this.storage.setupFromPackages(packages$);
    this.storage.init();

    packages$
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(({ matches }) => this.shared.matches$.next(matches));
    this.matchStats.setupFromSource$
      .pipe(
        filter(Boolean),
        switchMap(() => this.matchStats.matchStats$),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((stats) => this.shared.matchStats$.next(stats));
  }
}
