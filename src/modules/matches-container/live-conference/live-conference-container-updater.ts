/*
 * Wires the engine's storage to the request for the live conference package and keeps the set of
 * followed sports up to date. `init` sets the storage's rules, hands it the packages and starts
 * it, and only then subscribes to the side streams. The first package's matches and the first
 * match stats also go to a container that is provided in root and so outlives this instance.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { filter, switchMap, take } from 'rxjs';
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
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);
  private readonly matchStats = inject(MatchStatsUpdater);
  private readonly shared = inject(LiveConferenceUpdaterContainer);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    // The container replays its last value, so without this null a later subscriber would still be
    // given the matches of a screen that has gone.
    this.destroyRef.onDestroy(() => this.shared.matches$.next(null));
  }

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.discipline);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.addMatchLive);
    // The request is given as a function, so none is built here before the loader calls it.
    const packages$ = this.packages.followWithChannels(() => this.repository.getLiveConferenceFullPackage());
    this.storage.setupFromPackages(packages$);
    this.storage.init();

    // A sport without live matches may have some later.
    this.sportsGroups.primaryColumnConfigsForAllDisciplines$
      .pipe(keepTrying(this.refresh$), mapPluck('sportsGroupId'), takeUntilDestroyed(this.destroyRef))
      .subscribe((ids) => this.storage.followGroups(ids));
    // One package is passed on and no more: the shared matches are a starting state and don't
    // follow later changes.
    packages$
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(({ matches }) => this.shared.matches$.next(matches));
    // Falsy signals are dropped. A further signal before the first stats switches to a new
    // subscription, and after one value the whole chain ends.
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
