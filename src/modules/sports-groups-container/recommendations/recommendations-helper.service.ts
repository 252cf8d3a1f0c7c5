import { inject, Injectable } from '@angular/core';
import { Recommendation } from '@modules/core/api-providers/recommendation';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { distinctDeep, filterDefined, filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import {
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  map,
  mergeMap,
  Observable,
  of,
  OperatorFunction,
  scan,
  startWith,
  switchMap,
  throwIfEmpty,
  timeInterval,
} from 'rxjs';
import { lookUpAgain } from './look-up-again';
import { RecommendationCategory } from './recommendation-category.enum';
import { RecommendedCompetition } from './recommended-competition';

type Leagues = readonly SportsGroupWithCountApi2[];
type Matches = readonly MatchApi2[];

/** After so many milliseconds in the background the numbers of the leagues' matches count as outdated. */
const LONG_AWAY = 180_000;

/** Looks up the leagues and matches that recommendations name. What can't be found is looked up again. */
@Injectable({ providedIn: 'root' })
export class RecommendationsHelper {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly backAfterLong$ = inject(VisibilityService)
    .isAppActive()
    .pipe(
      distinctUntilChanged(),
      timeInterval(),
      filter(({ value, interval }) => value && interval > LONG_AWAY),
    );

  /** Follows the leagues: a new list comes when one of them has changed while the app was away. */
  resolvePromotedLeagues(recommendations: readonly Recommendation[]): Observable<Leagues> {
    const ids = subjectsOf(recommendations, RecommendationCategory.league).map(Number);
    return ids.length > 0
      ? this.backAfterLong$.pipe(
          startWith(undefined),
          switchMap((_, renewals) =>
            this.lookUp((repeats) => this.sportsGroups.getSportsGroupsByIds(ids, renewals + repeats > 0)),
          ),
          scan((known, found) => (found.length > 0 ? found : known)),
          distinctDeep(),
        )
      : of([]);
  }

  /** Live and coming matches, in the order of the recommendations. */
  resolvePrematches(recommendations: readonly Recommendation[]): Observable<Matches> {
    const ids = subjectsOf(recommendations, RecommendationCategory.event).map(String);
    return ids.length > 0
      ? this.lookUp(() => this.matches.getMatchesByIds(ids)).pipe(
          map((matches) => ids.flatMap((id) => matches.filter((match) => match.id === id))),
        )
      : of([]);
  }

  zipRecommendedCompetitions(): OperatorFunction<
    readonly Recommendation[] | undefined,
    readonly RecommendedCompetition[]
  > {
    return (lists$) =>
      lists$.pipe(
        filterDefined(),
        mergeMap((list) =>
          combineLatest([this.resolvePromotedLeagues(list), this.resolvePrematches(list)]).pipe(
            map((subjects) => RecommendedCompetition.fromRecommendations(list, subjects)),
          ),
        ),
      );
  }

  /** An empty answer counts as a failure, since something was recommended. */
  private lookUp<Found>(request: (repeats: number) => Observable<readonly Found[]>): Observable<readonly Found[]> {
    let attempts = 0;
    return defer(() => request(attempts++)).pipe(
      filterNotEmpty(),
      throwIfEmpty(),
      lookUpAgain<readonly Found[]>([], this.refresh$),
    );
  }
}

/** The ids of what is recommended of one kind. */
export function subjectsOf(
  recommendations: readonly Recommendation[],
  category: RecommendationCategory,
): (number | string)[] {
  return recommendations
    .filter((recommendation) => recommendation.category === category && recommendation.subjectId)
    .map(({ subjectId }) => subjectId);
}
