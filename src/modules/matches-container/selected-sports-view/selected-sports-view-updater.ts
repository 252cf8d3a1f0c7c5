import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { catchToEmpty, mapPluck } from '@modules/shared/helpers/stream-operators';
import { combineLatest, map, ReplaySubject, switchMap } from 'rxjs';
import { PackageSource } from '../package-source';
import { getPrematchesPackage } from '../prematches-list/get-prematches-package';
import { AddMarketFilterType } from '../updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '../updaters/add-match-filter.enum';
import { DataStorage } from '../updaters/data-storage';
import { SubscriptionBy } from '../updaters/subscription-by.enum';

type Query = readonly [params: Params, leaguesIds: readonly number[]];

/** Feeds the engine of a list of chosen leagues. */
@Injectable()
export class SelectedSportsViewUpdater {
  private readonly queryParams$ = inject(ActivatedRoute).queryParams;
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(PackageSource);
  private readonly storage = inject(DataStorage);

  readonly leagues$ = new ReplaySubject<readonly number[]>(1);

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    const request = ([params, leaguesIds]: Query) => getPrematchesPackage(this.repository, leaguesIds, params);
    const packages$ = this.packages.follow(request, combineLatest([this.queryParams$, this.leagues$]));
    this.storage.setupFromPackages(packages$);
    this.storage.setupMatchStatsStartSource(
      packages$.pipe(
        map(({ matches }) => matches),
        mapPluck('id'),
        switchMap((ids) => this.repository.getMatchesStatisticsByMatchesIds(ids, true).pipe(catchToEmpty())),
      ),
    );
    this.storage.init();
  }
}
