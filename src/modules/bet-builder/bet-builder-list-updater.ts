/*
 * Connects the league that the page asks for with the storage behind its list. Leagues pushed into
 * `leagues$` are turned into packages of matches, which feed the storage, and the first package
 * also goes to the navigation to a single match. `init` sets the storage's subscription and
 * filters before it hands over the packages and starts it.
 */
import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { map, ReplaySubject, take, tap } from 'rxjs';

/** Feeds the engine of a league's list in the bet builder. */
@Injectable()
export class BetBuilderListUpdater {
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);
  private readonly navigation = inject(SingleEventNavigationManager);

  /**
   * Replays the last request, so a league pushed before the loader subscribes is not lost.
   */
  readonly leagues$ = new ReplaySubject<readonly number[]>(1);

  /** The league whose matches came last. */
  loadedLeagueId?: number;

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    // The league is noted when its package arrives, not when it is requested. While another one is
    // loading, `loadedLeagueId` therefore still names the league of the previous matches.
    const packages$ = this.packages.followWithChannels(
      (leagues: readonly number[]) =>
        this.repository.getPrematchesViewFullPackage(leagues).pipe(tap(() => (this.loadedLeagueId = leagues[0]))),
      this.leagues$,
    );
    this.storage.setupFromPackages(packages$);
    this.storage.init();
    // Only the first package is checked for navigation; going on to another league later does not
    // repeat it.
    packages$
      .pipe(
        take(1),
        map(({ matches }) => matches),
      )
      .subscribe((matches) =>
        this.navigation.checkNavigationForMatches(matches, undefined, SingleMatchViewParentType.betBuilder),
      );
  }
}
