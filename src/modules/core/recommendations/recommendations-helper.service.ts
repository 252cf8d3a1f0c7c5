import { inject, Injectable } from '@angular/core';
import { distinctDeep, filterDefined, filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import {
  combineLatest,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  interval,
  map,
  merge,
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
import { Recommendation } from '../api-providers/recommendation';
import { MatchesRepository } from '../api-repository/matches-repository.service';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '../api-repository/sports-groups-repository.service';
import { VisibilityService } from '../visibility/visibility.service';
import { lookUpAgain, repeatFailed } from './look-up-again';
import { RecommendationCategory } from './recommendation-category.enum';
import { RecommendedCompetition } from './recommended-competition';

type Leagues = readonly SportsGroupWithCountApi2[];
type Matches = readonly MatchApi2[];

/** After so many milliseconds in the background the numbers of the leagues' matches count as outdated. */
const LONG_AWAY = 180_000;
/** After so many they do so before the user's eyes. */
const LONG_OPEN = 3_600_000;

/** Looks up the leagues and matches that recommendations name. What can't be found is looked up again. */
@Injectable({ providedIn: 'root' })
export class RecommendationsHelper {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly isActive$ = inject(VisibilityService).isAppActive().pipe(distinctUntilChanged());
  /** Now, and whenever what was looked up may be outdated. */
  private readonly lookUps$ = merge(
    this.isActive$.pipe(
      timeInterval(),
      filter(({ value, interval }) => value && interval > LONG_AWAY),
    ),
    this.isActive$.pipe(switchMap((isActive) => (isActive ? interval(LONG_OPEN) : EMPTY))),
  ).pipe(startWith(undefined));

  /** Follows the leagues: a new list comes when one of them has changed meanwhile. */
  resolvePromotedLeagues(recommendations: readonly Recommendation[]): Observable<Leagues> {
    const ids = subjectsOf(recommendations, RecommendationCategory.league).map(Number);
    return ids.length > 0
      ? this.lookUps$.pipe(
          switchMap((_, renewals) =>
            this.lookUp((repeats) => this.sportsGroups.getSportsGroupsByIds(ids, renewals + repeats > 0)),
          ),
          scan((known, found) => (found.length > 0 ? found : known)),
          distinctDeep(),
        )
      : of([]);
  }

  /** Live and coming matches, in the order of the recommendations. Those that are over leave with the next look-up. */
  resolvePrematches(recommendations: readonly Recommendation[]): Observable<Matches> {
    const ids = subjectsOf(recommendations, RecommendationCategory.event).map(String);
    const request = () => this.matches.getMatchesByIds(ids);
    return ids.length > 0
      ? this.lookUps$.pipe(
          switchMap((_, renewals) =>
            renewals > 0 ? defer(request).pipe(repeatFailed(this.refresh$)) : this.lookUp(request),
          ),
          map((matches) => ids.flatMap((id) => matches.filter((match) => match.id === id && match.state.isVisible))),
          distinctDeep(),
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
