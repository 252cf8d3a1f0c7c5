import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { RecommendationCategory } from '@modules/core/recommendations/recommendation-category.enum';
import { subjectsOf } from '@modules/core/recommendations/recommendations-helper.service';
import { selectTopFivePromotedMatches } from '@modules/matches-container/top-five-promoted/select-top-five-promoted-matches';
import { map, Observable, of, switchMap, take } from 'rxjs';
import { FixedListUpdater } from '../fixed-list-updater';

/** Chooses the next matches of the leagues that the operator recommends. */
@Injectable()
export class TopFivePromotedUpdater extends FixedListUpdater {
  private readonly repository = inject(MatchesRepository);
  private readonly recommendations = inject(RecommendationsRepository);
  /** Of each league when they are asked for, and about as many of each sport in the list. */
  private limit = 10;

  override init(limit = this.limit): void {
    this.limit = limit;
    super.init();
  }

  /** The leagues belong to the request: without them the list can't load, and says so. */
  protected override requestPackage(): Observable<FullPackageApi2> {
    return this.recommendations.getRecommendationsBySubcategory().pipe(
      take(1),
      map((groups) => subjectsOf(groups.get('') ?? [], RecommendationCategory.league).map(Number)),
      switchMap((leaguesIds) =>
        leaguesIds.length > 0 ? this.requestMatches(leaguesIds) : of({ matches: [], markets: [], marketsDesc: [] }),
      ),
    );
  }

  private requestMatches(leaguesIds: readonly number[]): Observable<FullPackageApi2> {
    return this.repository.getMatchesPreForLeagues(leaguesIds, this.limit).pipe(
      map((matches) => selectTopFivePromotedMatches(this.limit, leaguesIds, matches)),
      switchMap((matches) =>
        this.repository
          .getPrimaryMarketsWithDescForMatchesForTop(matches, true)
          .pipe(map(([markets, marketsDesc]) => ({ matches, markets, marketsDesc }))),
      ),
    );
  }
}
