/*
 * Checks how promoted leagues and recommended matches change the order of grouped lists. The first
 * tests call the pure sorting functions; the last one runs the sorter's operator on a stream, to
 * see when it sorts again. Groups are compared as strings of match ids, such as 'b1 b2' for a
 * league of two matches.
 */
import { TestBed } from '@angular/core/testing';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { match } from '@testing/offer-records';
import { BehaviorSubject, Subject } from 'rxjs';
import { groupByDiscipline, groupByLeague, Matches } from '../selectors/match-groups';
import { CmsPromotedSorter } from './cms-promoted-sorter';
import {
  sortGroupedByDisciplineMatchesByPromotedLeaguesOrder,
  sortGroupedByLeaguesMatchesByPromotedLeaguesOrder,
  sortGroupedMatchesByCmsOrder,
} from './promoted-groups';

/**
 * The middle id depends on the sport alone, so leagues of one sport share it.
 */
const inLeague = (id: string, league: number, sport = 1) =>
  match(id, { sports_groups_ids: [sport, sport * 10, league] });

const namesOf = (groups: readonly Matches[]) => groups.map((matches) => matches.map(({ id }) => id).join(' '));

const football = [inLeague('a1', 11), inLeague('b1', 12), inLeague('b2', 12), inLeague('c1', 13)];
const tennis = [inLeague('t1', 41, 4), inLeague('u1', 42, 4)];

describe('Promoted leagues', () => {
  const disciplines = groupByDiscipline([...football, ...tennis]).map(groupByLeague);

  // In the second case 42 brings u1 and with it the whole of sport 4 to the front, then 13 lifts
  // c1 above a1. No match belongs to 77, so it changes nothing.
  it.each([
    [
      [],
      [
        ['a1', 'b1 b2', 'c1'],
        ['t1', 'u1'],
      ],
    ],
    [
      [42, 13, 77],
      [
        ['u1', 't1'],
        ['c1', 'a1', 'b1 b2'],
      ],
    ],
  ])('%j come first among the sports and inside each', (ids, expected) => {
    expect(sortGroupedByDisciplineMatchesByPromotedLeaguesOrder(disciplines, ids).map(namesOf)).toEqual(expected);
  });

  // Each match is a day of its own here, hence 'b1' and 'b2' as separate names.
  it('come first with all their days', () => {
    const leagues = groupByLeague(football).map((matches) => matches.map((single) => [single]));
    expect(sortGroupedMatchesByCmsOrder(leagues, [12]).map(namesOf)).toEqual([['b1', 'b2'], ['a1'], ['c1']]);
  });

  it('stand behind the leagues of recommended matches', () => {
    // The recommended b2 moves ahead of b1 in its own league and takes that league to the front,
    // before the promoted 13. The id 'gone' fits no match and is passed over.
    const sorted = sortGroupedByLeaguesMatchesByPromotedLeaguesOrder(groupByLeague(football), [13], ['b2', 'gone']);
    expect(namesOf(sorted)).toEqual(['b2 b1', 'c1', 'a1']);
  });

  it('sort the list at hand when they are first known, and only new lists later', () => {
    const leaguesRecommended$ = new BehaviorSubject<readonly number[]>([]);
    TestBed.configureTestingModule({
      providers: [
        CmsPromotedSorter,
        { provide: RecommendationsShared, useValue: { leaguesRecommended$, eventsRecommended$: new Subject() } },
      ],
    });
    const lists$ = new BehaviorSubject(disciplines.slice(0, 1));
    const shown: unknown[] = [];
    lists$
      .pipe(
        TestBed.inject(CmsPromotedSorter).sortGroupedByDisciplineAndLeaguesMatchesByRecommendationsPositionOperator(),
      )
      .subscribe(([leagues]) => shown.push(namesOf(leagues!)[0]));
    // These are the first ids that aren't empty, so the list at hand is sorted again and c1 leads.
    leaguesRecommended$.next([13]);
    // Known from now on, but nothing is emitted until the next list arrives.
    leaguesRecommended$.next([12]);
    expect(shown).toEqual(['a1', 'c1']);
    lists$.next(disciplines.slice(0, 1));
    expect(shown).toEqual(['a1', 'c1', 'b1 b2']);
  });
});
