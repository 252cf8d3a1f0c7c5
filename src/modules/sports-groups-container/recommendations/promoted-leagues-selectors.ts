/*
 * Narrows a stream of leagues to those a screen may show, and gives the totals of their coming
 * matches. The leagues come from a source that each subclass names. The filters come from the
 * controller and the sport from the page address. With a filter set, the numbers come from the
 * matches that the repository finds. Otherwise each league keeps the numbers it brought along.
 */
import { inject } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { lookUpAgain } from '@modules/core/recommendations/look-up-again';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { mapKeyBy } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { selectPageSegments } from '@store/router.selector';
import {
  auditTime,
  BehaviorSubject,
  combineLatest,
  map,
  merge,
  mergeMap,
  MonoTypeOperatorFunction,
  Observable,
  of,
  OperatorFunction,
  skip,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { countMatchesInGroups } from '../grid/count-matches-in-groups';
import { DisciplinesByLeague } from '@modules/core/recommendations/disciplines-by-league';
import { PromotedCompetition } from './promoted-competition';
import { PromotedCompetitionController } from './promoted-competition.controller';

export type Leagues = readonly SportsGroupWithCountApi2[];

/** In milliseconds: both filters of an address may change one after the other. */
const FILTERS_AUDIT = 10;

/** The promoted leagues of one screen, counted under the filters of its address. */
export abstract class PromotedLeaguesSelectors {
  protected readonly controller = inject(PromotedCompetitionController);
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly matches = inject(MatchesRepository);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;
  private readonly segments$ = selectSettled(selectPageSegments);
  /**
   * One flag for the whole instance: streams that pass through filterSportsGroupsByTime raise and
   * lower the same one.
   */
  private readonly timeFilterWorking$ = new BehaviorSubject(false);

  /**
   * A subclass sets this after the fields of this class, so no field initializer here may read it.
   */
  protected abstract readonly shared: { readonly promotedLeaguesShared$: Observable<Leagues> };

  isTimeFilterWorking(): Observable<boolean> {
    return this.timeFilterWorking$;
  }

  /**
   * Leaves out leagues without coming matches. Under a filter the others count only the matches that pass it; while
   * those can't be loaded there are none.
   */
  filterSportsGroupsByTime(): MonoTypeOperatorFunction<Leagues> {
    // A new list drops the count still running for the list before it. An empty list goes straight
    // on without a request, and the flag falls before the subscriber gets the result.
    return (leagues$) =>
      leagues$.pipe(
        tap(() => this.timeFilterWorking$.next(true)),
        switchMap((leagues) => (leagues.length > 0 ? this.countUnderFilters(leagues) : of(leagues))),
        map((leagues) => leagues.filter(({ count }) => count && count.prematch > 0)),
        tap(() => this.timeFilterWorking$.next(false)),
      );
  }

  /**
   * The leagues are fixed when the operator is made, so a new list needs a new operator.
   */
  mapToSportsGroup(leagues: Leagues): OperatorFunction<readonly MatchApi2[], Leagues> {
    return map((matches) => countMatchesInGroups(leagues, matches));
  }

  /** Only those of the sport whose page is open. */
  getPromotedLeaguesForDiscipline(disciplines$: Observable<DisciplinesByLeague>): MonoTypeOperatorFunction<Leagues> {
    return (leagues$) =>
      combineLatest([leagues$, this.segments$, disciplines$]).pipe(
        map(([leagues, segments, disciplines]) => {
          // The sport counts only when its id ends the address: /futebol/--/1 gives 1 and keeps
          // its leagues, while a region's page ending in /1/2 gives 2. Text that is no number
          // gives NaN, which equals no id, so the list is empty.
          const disciplineId = Number(segments.at(-1));
          return leagues.filter(({ id }) => disciplines[id]?.id === disciplineId);
        }),
      );
  }

  /**
   * Leagues without a parent are skipped and a region shared by several is asked for once. The
   * record has no entry for a region that was not found, so readers must expect undefined.
   */
  loadRegionsForPromotedLeagues(): Observable<Readonly<Partial<Record<number, SportsGroupWithCountApi2>>>> {
    return this.shared.promotedLeaguesShared$.pipe(
      map((leagues) => leagues.flatMap(({ parentId }) => parentId ?? []).filter(uniqueValue)),
      mergeMap((regionsIds) => this.sportsGroups.getSportsGroupsByIds(regionsIds)),
      mapKeyBy('id'),
    );
  }

  /**
   * An entry that stands for a match has no league and adds 0: leagues with 3 and 5 coming matches
   * and one match give 8.
   */
  countPrematchAll(): OperatorFunction<readonly PromotedCompetition[], number> {
    return map((competitions) => countPrematch(competitions.map(({ league }) => league)));
  }

  countPrematchAllFromLeagues(): OperatorFunction<Leagues, number> {
    return map(countPrematch);
  }

  /**
   * Later changes wait 10 ms and only the latest pair goes on, which spares a request when both
   * filters change together. A newer pair also drops the request of the older one.
   */
  private countUnderFilters(leagues: Leagues): Observable<Leagues> {
    const leaguesIds = leagues.map(({ id }) => id);
    const filters$ = combineLatest([this.controller.getTimeFilterHour(), this.controller.getHasTvFilter()]);
    // The first filters count at once, so that leagues without a filter show no sign of loading.
    return merge(filters$.pipe(take(1)), filters$.pipe(skip(1), auditTime(FILTERS_AUDIT))).pipe(
      switchMap(([end, tv]) =>
        end || tv
          ? this.matches
              .getMatchesPreForSportsGroupsFiltered(leaguesIds, end, !!tv)
              .pipe(this.mapToSportsGroup(leagues), lookUpAgain<Leagues>([], this.refresh$))
          : of(leagues),
      ),
    );
  }
}

function countPrematch(leagues: readonly (SportsGroupWithCountApi2 | null)[]): number {
  return leagues.reduce((sum, league) => sum + (league?.count?.prematch ?? 0), 0);
}
