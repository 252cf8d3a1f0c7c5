import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { selectTopFivePromotedMatches } from '@modules/matches-container/top-five-promoted/select-top-five-promoted-matches';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { RecommendationsShared } from '@modules/sports-groups-container/recommendations/recommendations-shared.service';
import { map, Observable, of, switchMap } from 'rxjs';
import { FixedListUpdater } from '../fixed-list-updater';

/** Of each league when they are asked for, and about as many of each sport in the list. */
const MATCHES_LIMIT = 10;

/** Chooses the next matches of the leagues that the operator recommends. */
@Injectable()
export class TopFivePromotedUpdater extends FixedListUpdater<readonly number[]> {
  private readonly repository = inject(MatchesRepository);

  protected override readonly query$ = inject(RecommendationsShared).resolvedGeneralRecommended$.pipe(
    map((recommended) => recommended.flatMap(({ league }) => league?.id ?? [])),
    distinctDeep(),
  );

  protected override requestPackage(leaguesIds: readonly number[]): Observable<FullPackageApi2> {
    return leaguesIds.length > 0 ? this.requestMatches(leaguesIds) : of({ matches: [], markets: [], marketsDesc: [] });
  }

  private requestMatches(leaguesIds: readonly number[]): Observable<FullPackageApi2> {
    return this.repository.getMatchesPreForLeagues(leaguesIds, MATCHES_LIMIT).pipe(
      map((matches) => selectTopFivePromotedMatches(MATCHES_LIMIT, leaguesIds, matches)),
      switchMap((matches) =>
        this.repository
          .getPrimaryMarketsWithDescForMatchesForTop(matches)
          .pipe(map(([markets, marketsDesc]) => ({ matches, markets, marketsDesc }))),
      ),
    );
  }
}
