import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { deepEqualTo, uniqueValue } from '@modules/shared/helpers/pure-utils';
import { distinctDeep, filterDefined } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { DisciplinesByLeague } from './disciplines-by-league';
import {
  combineLatest,
  combineLatestWith,
  filter,
  map,
  Observable,
  of,
  OperatorFunction,
  shareReplay,
  startWith,
  switchMap,
  take,
  takeWhile,
} from 'rxjs';
import { Recommendation } from '../api-providers/recommendation';
import { RecommendationsBySubcategory } from '../api-repository/group-by-subcategory';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { RecommendationsRepository } from '../api-repository/recommendations-repository.service';
import { followDisciplines } from './follow-disciplines';
import { limitMatches } from './limit-matches';
import { lookUpAgain } from './look-up-again';
import { RecommendationCategory } from './recommendation-category.enum';
import { RecommendationsHelper, subjectsOf } from './recommendations-helper.service';
import { RecommendedCompetition } from './recommended-competition';

type Leagues = readonly SportsGroupWithCountApi2[];
/** One group, in the operator's order. */
type Competitions = readonly RecommendedCompetition[];

interface RecommendedGroup {
  readonly recommendations: readonly Recommendation[];
  /** Looked up once for all streams that read it. */
  readonly competitions$: Observable<Competitions>;
}

interface RecommendedIds {
  readonly leagues: readonly number[];
  readonly matches: readonly string[];
}

type RecommendedGroups = ReadonlyMap<string, RecommendedGroup>;

const GENERAL = '';
const TOP = 'top';
/** Stands for an answer while the request fails. */
const NO_ANSWER: RecommendedGroups = new Map();

/**
 * What the operator puts forward in the user's country, in its order; loaded once for the whole app.
 * What can't be loaded is missing for the moment, and follows as soon as it can.
 */
@Injectable({ providedIn: 'root' })
export class RecommendationsShared {
  /** The recommendations page shows fewer matches than this. */
  readonly MAX_SELECTED_MATCHES = inject(EnvironmentHelper).environment.sportsSidebarMatchesLimit;

  private readonly repository = inject(RecommendationsRepository);
  private readonly helper = inject(RecommendationsHelper);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  private readonly regular$ = this.share(this.repository.getRecommendationsBySubcategory());
  private readonly esport$ = this.share(this.repository.getEsportRecommendationsBySubcategory());

  /** The regular groups, the general one last. Silent while there are no recommendations. */
  readonly resolvedAllRecommendedSubcategories$ = this.regular$.pipe(this.resolveAll(), shareReplay(1));
  readonly resolvedAllEsportRecommendedSubcategories$ = this.esport$.pipe(this.resolveAll(), shareReplay(1));

  /** The regular groups in which a league has coming matches. */
  readonly allRecommendedLeagueSubcategories$: Observable<readonly Competitions[]> =
    this.resolvedAllRecommendedSubcategories$.pipe(
      map((groups) => groups.filter((group) => group.some(({ league }) => league?.count?.prematch))),
      shareReplay(1),
    );

  /** The ids of the regular matches of all groups. */
  readonly eventsRecommended$: Observable<readonly string[]> = this.regular$.pipe(
    map((groups) => [...groups.values()].flatMap(({ recommendations }) => recommendations)),
    map((recommendations) => subjectsOf(recommendations, RecommendationCategory.event).map(String)),
    shareReplay(1),
  );

  /** What the general group names: lists put it first without waiting for its look-up. */
  readonly generalRecommended$: Observable<RecommendedIds> = this.regular$.pipe(
    map((groups) => groups.get(GENERAL)?.recommendations ?? []),
    map((recommendations) => ({
      leagues: subjectsOf(recommendations, RecommendationCategory.league).map(Number),
      matches: subjectsOf(recommendations, RecommendationCategory.event).map(String),
    })),
    shareReplay(1),
  );
  readonly generalLeaguesRecommended$ = this.generalRecommended$.pipe(map(({ leagues }) => leagues));

  /** The ids of the leagues of all groups, the regular ones before those of e-sport, without a look-up as well. */
  readonly leaguesRecommended$: Observable<readonly number[]> = combineLatest([this.regular$, this.esport$]).pipe(
    map((types) => types.flatMap((groups) => [...groups.values()].flatMap(({ recommendations }) => recommendations))),
    map((recommendations) => subjectsOf(recommendations, RecommendationCategory.league).map(Number)),
    map((ids) => ids.filter(uniqueValue)),
    shareReplay(1),
  );

  /** The regular recommendations that stand in no special group; they stay those of the first answer. */
  readonly resolvedGeneralRecommended$: Observable<Competitions> = this.regular$.pipe(
    takeWhile((groups) => groups === NO_ANSWER, true),
    switchMap((groups) => groups.get(GENERAL)?.competitions$ ?? of([])),
    shareReplay(1),
  );

  /** The same of e-sport. Silent while the operator recommends none. */
  readonly resolvedGeneralEsportRecommended$: Observable<Competitions> = this.esport$.pipe(
    this.resolveGroup(GENERAL),
    shareReplay(1),
  );

  /** The operator's top matches. Silent while there is no such group. */
  readonly topEventsRecommended$: Observable<readonly MatchApi2[]> = this.regular$.pipe(
    this.resolveGroup(TOP),
    map((competitions) => competitions.flatMap(({ match }) => match ?? [])),
    shareReplay(1),
  );

  /** The leagues of all regular groups. Empty until they are known. */
  readonly promotedRegularLeaguesShared$: Observable<Leagues> = this.resolvedAllRecommendedSubcategories$.pipe(
    startWith([]),
    this.mapRecommendationsToSportsGroups(),
    distinctDeep(),
    shareReplay(1),
  );

  /** The regular leagues before those of e-sport. */
  readonly promotedLeaguesShared$: Observable<Leagues> = combineLatest([
    this.resolvedAllRecommendedSubcategories$.pipe(startWith([])),
    this.resolvedAllEsportRecommendedSubcategories$.pipe(startWith([])),
  ]).pipe(
    map((groups) => groups.flat()),
    this.mapRecommendationsToSportsGroups(),
    distinctDeep(),
    shareReplay(1),
  );

  readonly disciplinesForPromotedLeagues$: Observable<DisciplinesByLeague> = followDisciplines(
    this.promotedLeaguesShared$,
  );

  /** Emits once the regular leagues and their sports are looked up, also when there are none or they can't be had. */
  readonly regularLeaguesSettled$: Observable<unknown> = this.regular$.pipe(
    switchMap((groups) => (groups.size > 0 ? resolveGroups(groups) : of([]))),
    this.mapRecommendationsToSportsGroups(),
    combineLatestWith(this.disciplinesForPromotedLeagues$),
    filter(([leagues, disciplines]) => leagues.every(({ id }) => id in disciplines)),
    take(1),
    shareReplay(1),
  );

  /** The leagues of all groups, each once. */
  mapRecommendationsToSportsGroups(): OperatorFunction<readonly Competitions[], Leagues> {
    return map((groups) =>
      groups
        .flat()
        .flatMap(({ league }) => league ?? [])
        .filter((league, index, leagues) => leagues.findIndex(deepEqualTo(league)) === index),
    );
  }

  /** Takes out what would bring too many matches. */
  reduceToMaxSelectedMatches(): OperatorFunction<readonly Competitions[], readonly Competitions[]> {
    return map((groups) => limitMatches(groups, this.MAX_SELECTED_MATCHES));
  }

  private share(answer$: Observable<RecommendationsBySubcategory>): Observable<RecommendedGroups> {
    return answer$.pipe(
      map((groups) => new Map([...groups].map(([name, recommendations]) => [name, this.prepare(recommendations)]))),
      lookUpAgain(NO_ANSWER, this.refresh$),
      shareReplay(1),
    );
  }

  private prepare(recommendations: readonly Recommendation[]): RecommendedGroup {
    const competitions$ = of(recommendations).pipe(
      this.helper.zipRecommendedCompetitions(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    return { recommendations, competitions$ };
  }

  /** Waits for all groups, and leaves out those of which nothing was found. */
  private resolveAll(): OperatorFunction<RecommendedGroups, readonly Competitions[]> {
    return (groups$) =>
      groups$.pipe(
        switchMap(resolveGroups),
        map((groups) => groups.filter(({ length }) => length > 0)),
      );
  }

  private resolveGroup(name: string): OperatorFunction<RecommendedGroups, Competitions> {
    return (groups$) =>
      groups$.pipe(
        map((groups) => groups.get(name)),
        filterDefined(),
        switchMap(({ competitions$ }) => competitions$),
      );
  }
}

function resolveGroups(groups: RecommendedGroups): Observable<readonly Competitions[]> {
  return combineLatest([...groups.values()].map(({ competitions$ }) => competitions$));
}
