/*
 * Builds operators that reorder grouped matches by the promoted leagues and recommended matches.
 * The public methods differ in the shape of the groups and in the function that sorts them; the
 * timing is shared in sortEachList. Each list is sorted by the latest ids, but new ids alone
 * seldom cause a new order.
 */
import { inject, Injectable } from '@angular/core';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { combineLatest, map, merge, MonoTypeOperatorFunction, Observable, startWith, take, withLatestFrom } from 'rxjs';
import { MatchesGroups, MatchesGroups2 } from '../selectors/match-groups';
import {
  sortGroupedByDisciplineMatchesByPromotedLeaguesOrder,
  sortGroupedByLeaguesMatchesByPromotedLeaguesOrder,
  sortGroupedMatchesByCmsOrder,
} from './promoted-groups';

/** Puts first in a list what the operator promotes. */
@Injectable()
export class CmsPromotedSorter {
  private readonly recommendations = inject(RecommendationsShared);
  /**
   * withLatestFrom lets nothing through until each of its inputs has a value, so the empty start
   * keeps lists from waiting for recommendations.
   */
  private readonly leaguesIds$ = this.recommendations.leaguesRecommended$.pipe(startWith([]));
  private readonly matchesIds$ = this.recommendations.eventsRecommended$.pipe(startWith([]));

  sortGroupedByDisciplineAndLeaguesMatchesByRecommendationsPositionOperator(): MonoTypeOperatorFunction<MatchesGroups2> {
    return this.sortEachList(sortGroupedByDisciplineMatchesByPromotedLeaguesOrder);
  }

  sortGroupedMatchesByRecommendationsPositionOperator(): MonoTypeOperatorFunction<MatchesGroups2> {
    return this.sortEachList(sortGroupedMatchesByCmsOrder);
  }

  sortGroupedByLeaguesMatchesByRecommendationsPositionOperator(): MonoTypeOperatorFunction<MatchesGroups> {
    return this.sortEachList(sortGroupedByLeaguesMatchesByPromotedLeaguesOrder);
  }

  /**
   * What is promoted later waits for the next list, so that nothing moves under the user's finger.
   * Only the first promotions sort the list at hand, since they often arrive after it.
   */
  private sortEachList<Groups>(
    sort: (groups: Groups, leaguesIds: readonly number[], matchesIds: readonly string[]) => Groups,
  ): MonoTypeOperatorFunction<Groups> {
    // The second part of combineLatest is a mere trigger, and its value is dropped; the ids come
    // from withLatestFrom. The empty start lets the first list pass at once. With [13] and later
    // [12], a list is sorted by none, then again by 13, and the next list by 12.
    return (groups$) =>
      combineLatest([groups$, merge(firstOf(this.leaguesIds$), firstOf(this.matchesIds$)).pipe(startWith([]))]).pipe(
        withLatestFrom(this.leaguesIds$, this.matchesIds$),
        map(([[groups], leaguesIds, matchesIds]) => sort(groups, leaguesIds, matchesIds)),
      );
  }
}

/**
 * Gives at most one value. Leagues and matches each have their own, so together they can sort the
 * list at hand twice.
 */
function firstOf<Id>(ids$: Observable<readonly Id[]>): Observable<readonly Id[]> {
  return ids$.pipe(filterNotEmpty(), take(1));
}
