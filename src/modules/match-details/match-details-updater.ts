import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { AddMarketFilterType } from '@modules/matches-container/updaters/add-market-filter-type.enum';
import { AddMatchFilter } from '@modules/matches-container/updaters/add-match-filter.enum';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { differenceInDays } from 'date-fns';
import { catchError, distinctUntilChanged, EMPTY, forkJoin, map, Observable, tap, throwError } from 'rxjs';

/** So many days after its start a match has no page any more. */
const REDIRECT_AFTER_DAYS = 7;

/** Feeds the engine of a match page with the match that the address names, and all its markets. */
@Injectable()
export class MatchDetailsUpdater {
  private readonly matches = inject(MatchesRepository);
  private readonly markets = inject(MarketsRepository);
  private readonly navigation = inject(NavigationService);
  private readonly packages = inject(Loader);
  private readonly storage = inject(DataStorage);

  /** The id in the address. */
  readonly matchId$ = inject(ActivatedRoute).params.pipe(
    map(({ id }) => id as string | undefined),
    filterDefined(),
    distinctUntilChanged(),
  );

  init(): void {
    this.storage.subscribeMatchesBy(SubscriptionBy.league);
    this.storage.setAddMarketFilter(AddMarketFilterType.primaryColumnOptional);
    this.storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    const matchId$ = this.matchId$.pipe(tap(() => this.storage.matchesNotFound$.next(false)));
    this.storage.setupFromPackages(this.packages.followWithChannels((id) => this.request(id), matchId$));
    this.storage.init();
  }

  /** Match and markets come together, so that no markets stand below the name of another match. */
  private request(id: string): Observable<FullPackageApi2> {
    return forkJoin([this.requestMatch(id), this.markets.getMarketsWithDescByMatchId(id)]).pipe(
      map(([matches, [markets, marketsDesc]]) => ({ matches, markets, marketsDesc })),
    );
  }

  private requestMatch(id: string): Observable<readonly MatchApi2[]> {
    return this.matches.getMatchInArray(id).pipe(
      tap((matches) => matches.forEach((match) => this.leaveOldMatch(match))),
      catchError((error: unknown) => {
        if (error instanceof HttpErrorResponse && error.status === 404) {
          this.storage.matchesNotFound$.next(true);
          return EMPTY;
        }
        return throwError(() => error);
      }),
    );
  }

  private leaveOldMatch({ date }: MatchApi2): void {
    const days = differenceInDays(operatorNow(), date);
    if (days >= REDIRECT_AFTER_DAYS) {
      console.warn(`MATCH OLDER THAN ${days} DAYS, REDIRECTED TO HOMEPAGE`);
      void this.navigation.navigateToHome();
    }
  }
}
