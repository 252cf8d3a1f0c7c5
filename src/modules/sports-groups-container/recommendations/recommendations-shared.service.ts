import { inject, Injectable } from '@angular/core';
import { RecommendationsBySubcategory } from '@modules/core/api-repository/group-by-subcategory';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { combineLatest, map, Observable, retry, shareReplay, startWith, switchMap, take } from 'rxjs';
import { RecommendationCategory } from './recommendation-category.enum';
import { RecommendationsHelper, subjectsOf } from './recommendations-helper.service';
import { RecommendedCompetition } from './recommended-competition';

type Leagues = readonly SportsGroupWithCountApi2[];

/**
 * What the operator puts forward in the user's country, in its order; loaded once for the whole app.
 * After a failure it is asked for when the offer may be reached again.
 */
@Injectable({ providedIn: 'root' })
export class RecommendationsShared {
  private readonly repository = inject(RecommendationsRepository);
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly helper = inject(RecommendationsHelper);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  private readonly regular$ = this.share(this.repository.getRecommendationsBySubcategory());
  private readonly esport$ = this.share(this.repository.getEsportRecommendationsBySubcategory());

  /** The ids of the regular matches of all groups. */
  readonly eventsRecommended$: Observable<readonly string[]> = this.regular$.pipe(
    map((groups) => subjectsOf([...groups.values()].flat(), RecommendationCategory.event).map(String)),
  );

  /** The ids of the regular leagues that stand in no special group. */
  readonly generalLeaguesRecommended$: Observable<readonly number[]> = this.regular$.pipe(
    map((groups) => subjectsOf(groups.get('') ?? [], RecommendationCategory.league).map(Number)),
  );

  /** The leagues of all groups, the regular ones before those of e-sport. Empty until they are known. */
  readonly promotedLeaguesShared$: Observable<Leagues> = combineLatest([
    this.leaguesOf(this.regular$),
    this.leaguesOf(this.esport$),
  ]).pipe(
    map(([regular, esport]) => [...new Map([...regular, ...esport].map((league) => [league.id, league])).values()]),
    shareReplay(1),
  );

  /**
   * The regular leagues and matches that stand in no special group; they stay those of the first answer.
   * Ends with the error of a failed request, after which the next reader asks again.
   */
  readonly resolvedGeneralRecommended$: Observable<readonly RecommendedCompetition[]> = this.repository
    .getRecommendationsBySubcategory()
    .pipe(
      take(1),
      map((groups) => groups.get('') ?? []),
      this.helper.zipRecommendedCompetitions(),
      shareReplay(1),
    );

  /** The same of e-sport. Silent while the operator recommends none. */
  readonly resolvedGeneralEsportRecommended$: Observable<readonly RecommendedCompetition[]> = this.esport$.pipe(
    map((groups) => groups.get('')),
    this.helper.zipRecommendedCompetitions(),
    shareReplay(1),
  );

  /** The operator's top matches. */
  readonly topEventsRecommended$: Observable<readonly MatchApi2[]> = this.regular$.pipe(
    map((groups) => groups.get('top')),
    filterDefined(),
    switchMap((top) => this.helper.resolvePrematches(top).pipe(retry({ delay: () => this.refresh$ }))),
    shareReplay(1),
  );

  private share(groups$: Observable<RecommendationsBySubcategory>): Observable<RecommendationsBySubcategory> {
    return groups$.pipe(retry({ delay: () => this.refresh$ }), shareReplay(1));
  }

  private leaguesOf(groups$: Observable<RecommendationsBySubcategory>): Observable<Leagues> {
    return groups$.pipe(
      map((groups) => subjectsOf([...groups.values()].flat(), RecommendationCategory.league).map(Number)),
      switchMap((ids) =>
        this.sportsGroups
          .getSportsGroupsByIds(ids)
          .pipe(map((leagues) => ids.flatMap((id) => leagues.filter((league) => league.id === id)))),
      ),
      startWith([]),
    );
  }
}
