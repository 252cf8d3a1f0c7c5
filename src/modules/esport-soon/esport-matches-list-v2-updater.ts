/*
 * Loads the matches, markets and market descriptions behind the esport list and hands them to the
 * data storage. init() configures the storage, gives it the stream that the loader makes from a
 * request factory, and starts it last. A request reads the discipline ids first and then asks for
 * the live and the prematch package side by side.
 */
import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { defaultIfEmpty, forkJoin, map, Observable, of, switchMap, take } from 'rxjs';

const NOTHING: FullPackageApi2 = { matches: [], markets: [], marketsDesc: [] };

/** Feeds a list with the live and the coming matches of all games. */
@Injectable()
export class EsportMatchesListV2Updater {
  private readonly repository = inject(MatchesRepository);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);
  /**
   * One list of ids is enough for a request, hence take(1). A source that completes without a
   * value counts as an empty list.
   */
  private readonly disciplinesIds$ = inject(EsportService).getDisciplinesIds().pipe(take(1), defaultIfEmpty([]));

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    // With [] the repository is not asked at all and NOTHING comes back, while [3, 7] leads to
    // getPackage([3, 7]).
    const request = () =>
      this.disciplinesIds$.pipe(switchMap((ids) => (ids.length > 0 ? this.getPackage(ids) : of(NOTHING))));
    this.storage.setupFromPackages(this.packages.followWithChannels(request));
    this.storage.init();
  }

  /** Both answers may hold the same live match: it is taken from the live one. */
  private getPackage(ids: readonly number[]): Observable<FullPackageApi2> {
    // forkJoin emits once, when both requests have completed, and fails if either does. Live [A]
    // with coming [A live, B pre] gives the matches [A, B].
    return forkJoin([
      this.repository.getLiveConferenceFilteredFullPackage(ids),
      this.repository.getPrematchesViewFullPackage(ids),
    ]).pipe(
      map(([live, coming]) => ({
        matches: [...live.matches, ...coming.matches.filter(({ state }) => state.isPre)],
        markets: [...live.markets, ...coming.markets],
        marketsDesc: [...live.marketsDesc, ...coming.marketsDesc],
      })),
    );
  }
}
