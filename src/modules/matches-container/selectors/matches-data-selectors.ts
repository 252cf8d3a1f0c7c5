/*
 * Joins an engine's match lists with promoted league and match ids, and delivers them sorted and
 * grouped. The reordering operators go into a screen's own pipe: they combine the latest list with
 * the latest ids, hand both to the plain functions of promoted-order, and emit again when either
 * side changes. Each id stream starts with an empty list, so matches can show in their own order
 * before ids arrive. The flag isDataCalculated$ turns true once a list has passed through
 * setIsDataCalculated.
 */
import { Injectable } from '@angular/core';
import { mapLimitTotalLength, mapPluck } from '@modules/shared/helpers/stream-operators';
import { BehaviorSubject, combineLatest, map, MonoTypeOperatorFunction, Observable, startWith, tap } from 'rxjs';
import { ListSelectors } from './list-selectors';
import { groupByDay, groupByLeague, Matches, MatchesGroups, MatchesGroups2 } from './match-groups';
import {
  sortBySportsGroups,
  sortByStartAndHome,
  sortByStartAndPlayers,
  sortByStartAndSportsGroups,
  sortGroupsBySportsGroups,
  sortLeaguesByOrderAndName,
} from './match-order';
import {
  CustomPageLeagues,
  PromotedEvents,
  putFirst,
  putLeaguesFirstInDisciplines,
  putPromotedFirst,
  putRegionsFirstInDisciplines,
} from './promoted-order';

/**
 * All that a screen reads of its engine: matches, markets and statistics in the shape that it shows.
 * The operators put a screen's own lists in order, and do it again when what is promoted changes.
 */
@Injectable()
export class MatchesDataSelectors extends ListSelectors {
  readonly isDataCalculated$ = new BehaviorSubject(false);

  readonly sortMatchesByDateAndSportsGroupOrderAndAlphabetically = sortByStartAndSportsGroups;
  readonly sortMatchesBySportsGroupOrder = sortBySportsGroups;
  readonly sortMatchApi2ByDateAndHomeParticipantName = sortByStartAndHome;
  readonly sortLeaguesByOrderAndName = sortLeaguesByOrderAndName;
  readonly groupMatchApi2ByDate = groupByDay;

  isDataLoaded(): Observable<boolean> {
    return this.provider.isDataLoaded();
  }

  isMarketsLoaded(): Observable<boolean> {
    return this.provider.isMarketsLoaded();
  }

  /** Notes that the screen's list has been computed once. */
  setIsDataCalculated<Groups>(): MonoTypeOperatorFunction<Groups> {
    // The list passes through unchanged, and the flag is set before the list reaches the next
    // step. Later lists send true again, since the subject doesn't drop repeats.
    return tap(() => this.isDataCalculated$.next(true));
  }

  /** Promoted matches and leagues come first; the groups are cut to `limit` matches in all. */
  getMatchesForActiveDisciplineLimitedGroupedByLeagueSortedByGroupOrder(
    promotedEvents: PromotedEvents,
    limit: number,
  ): Observable<MatchesGroups> {
    // Promotion has to come before grouping, which turns one leading match into a leading league.
    // The cut comes last, so that it drops matches from the end and not the promoted ones.
    return this.getMatchesForActiveDisciplineSortedByGroupOrder().pipe(
      this.sortMatchesByPromotedEvents(promotedEvents),
      map(groupByLeague),
      mapLimitTotalLength(limit),
    );
  }

  sortLeaguesByPromotedLeagues(
    leagues: MatchesGroups,
    leaguesIds: readonly number[],
    matchesIds: readonly string[],
  ): MatchesGroups {
    // With leagues [x1], [b1, b2], [a1] and the promoted ids of a's and b's leagues, the flat list
    // becomes a1 b1 x1 b2, which groups to [a1], [b1, b2], [x1].
    return groupByLeague(putPromotedFirst(leagues.flat(), leaguesIds, matchesIds));
  }

  sortMatchesByPromotedEvents(promotedEvents: PromotedEvents): MonoTypeOperatorFunction<Matches> {
    // combineLatest waits for a value from each source, so without the two empty starts a slow id
    // stream would hold back the matches. The sources stand in the parameter order of
    // putPromotedFirst, because their values are spread into it.
    return (matches$) =>
      combineLatest([
        matches$,
        promotedEvents.getRecommendedLeaguesApi().pipe(startWith([])),
        promotedEvents.getRecommendedMatchesApi().pipe(startWith([])),
      ]).pipe(map((lists) => putPromotedFirst(...lists)));
  }

  sortMatchesByCmsRx(promotedEvents: PromotedEvents): MonoTypeOperatorFunction<Matches> {
    return this.sortMatchesByPromotedEvents(promotedEvents);
  }

  moveLeaguesFromCMStoTopOfDisciplines(promotedEvents: PromotedEvents): MonoTypeOperatorFunction<MatchesGroups> {
    return putInOrder(promotedEvents.getRecommendedLeaguesApi(), putLeaguesFirstInDisciplines);
  }

  moveRegionsFromCMStoTopOfDisciplines(promotedEvents: PromotedEvents): MonoTypeOperatorFunction<MatchesGroups2> {
    // The ids name leagues, but whole regions move: leagues that share a region with a promoted
    // one come forward with it.
    return putInOrder(promotedEvents.getRecommendedLeaguesApi(), putRegionsFirstInDisciplines);
  }

  moveCustomLeaguesToTop(customPage: CustomPageLeagues): MonoTypeOperatorFunction<MatchesGroups> {
    return putInOrder(leaguesIdsOf(customPage), (leagues, ids) =>
      putFirst(leagues, ids, ([match]) => match?.league.id),
    );
  }

  /** For leagues that are split into days. */
  moveCustomLeaguesAndDatesToTop(customPage: CustomPageLeagues): MonoTypeOperatorFunction<MatchesGroups2> {
    // The first match of the first day stands for the league. If that day is empty, the league has
    // no id and stays behind the chosen ones.
    return putInOrder(leaguesIdsOf(customPage), (leagues, ids) =>
      putFirst(leagues, ids, ([day]) => day?.[0]?.league.id),
    );
  }

  sortMatchesInGrouped2ByDateAndPlayers(): MonoTypeOperatorFunction<MatchesGroups2> {
    return map((groups) => groups.map((group) => group.map(sortByStartAndPlayers)));
  }

  sortOuterGroupsBySportsGroupsOrder(): MonoTypeOperatorFunction<MatchesGroups2> {
    return map(sortGroupsBySportsGroups);
  }
}

function leaguesIdsOf(customPage: CustomPageLeagues): Observable<readonly number[]> {
  return customPage.getLeaguesWithTimeFilter().pipe(mapPluck('id'));
}

/**
 * `sort` must return a new array and leave its input alone: combineLatest keeps the last groups
 * and passes the same ones again when the ids change.
 */
function putInOrder<Groups>(
  leaguesIds$: Observable<readonly number[]>,
  sort: (groups: Groups, leaguesIds: readonly number[]) => Groups,
): MonoTypeOperatorFunction<Groups> {
  return (groups$) =>
    combineLatest([groups$, leaguesIds$.pipe(startWith([]))]).pipe(map(([groups, ids]) => sort(groups, ids)));
}
