/*
 * Runs MatchesDataSelectors against a hand-made provider whose streams the tests push into. Lists
 * go through `matches$` and `markets$`, single records through the three RecordStreams, and the
 * query parameters and the user can change while a test runs. A test subscribes with `follow`,
 * pushes values and then compares everything that was emitted, so the expected arrays prove both
 * the content and how often a selector emits. Each test gets a new injector and new streams, apart
 * from the query parameters, which are reset.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { market, match, statistics } from '@testing/offer-records';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject, mergeMap, Observable, of, ReplaySubject, Subject } from 'rxjs';
import { MatchesDataProvider } from '../engine/matches-data-provider';
import { RecordStreams } from '../engine/record-streams';
import { MatchesDataSelectors } from './matches-data-selectors';

const column = (id: number, disciplineId: number, position: number) =>
  new PrimaryColumn(id, ['1', 'X', '2'], disciplineId, `Coluna ${id}`, false, position);

/** In groups whose order is their id. */
const inGroups = (id: string, groupsIds: readonly number[], changes: Parameters<typeof match>[1] = {}) =>
  match(id, {
    sports_groups_ids: [...groupsIds],
    sports_groups: groupsIds.map((order) => ({
      sports_group_id: order,
      parent_id: null,
      name: `Grupo ${order}`,
      order,
    })),
    ...changes,
  });

/** The ids of the matches, in the shape of the groups. */
const idsOf = (groups: unknown): unknown => (Array.isArray(groups) ? groups.map(idsOf) : (groups as MatchApi2).id);

/**
 * The subscription stays open, so the returned array goes on growing with later pushes. No test
 * waits, because the values arrive synchronously.
 */
function follow<T>(stream$: Observable<T>): T[] {
  const values: T[] = [];
  stream$.subscribe((value) => values.push(value));
  return values;
}

describe('MatchesDataSelectors', () => {
  let matches$: ReplaySubject<readonly MatchApi2[]>;
  let markets$: ReplaySubject<readonly MarketApi2[]>;
  let columns$: BehaviorSubject<readonly PrimaryColumn[]>;
  let matchStreams: RecordStreams<MatchApi2>;
  let marketStreams: RecordStreams<MarketApi2>;
  let statsStreams: RecordStreams<MatchStatsApi2>;
  // Created once for all tests, hence the reset in `beforeEach`; without it the filter set by one
  // test would narrow the lists of the next.
  const queryParams = new BehaviorSubject<Params>({});
  let user: TestUser;
  let selectors: MatchesDataSelectors;

  // The single records go out before the list, so that a selector which starts to watch a match on
  // receiving the list finds its record there.
  const show = (...matches: MatchApi2[]) => {
    matches.forEach((each) => matchStreams.next(each.id, each));
    matches$.next(matches);
  };

  beforeEach(() => {
    // Replaying the last value lets a test push its list before or after it subscribes.
    matches$ = new ReplaySubject(1);
    markets$ = new ReplaySubject(1);
    // Out of position on purpose: 23 stands first but has position 3, so code that took the
    // array's order would pick the wrong default column.
    columns$ = new BehaviorSubject<readonly PrimaryColumn[]>([
      column(23, 1, 3),
      column(21, 1, 1),
      column(22, 1, 2),
      column(41, 4, 1),
    ]);
    matchStreams = new RecordStreams();
    marketStreams = new RecordStreams();
    statsStreams = new RecordStreams();
    queryParams.next({});
    user = new TestUser();
    const provider: Partial<MatchesDataProvider> = {
      getMatches: () => matches$,
      getFirstMatch: () => matches$.pipe(mergeMap((matches) => matches.slice(0, 1))),
      getMarkets: () => markets$,
      getPrimaryColumnsConfig: () => columns$,
      getMatchUpdateWs: (id) => matchStreams.watch(id),
      getMarketUpdateWs: (id) => marketStreams.watch(id),
      getMatchStatsUpdateWs: (id) => statsStreams.watch(id),
    };
    TestBed.configureTestingModule({
      providers: [
        MatchesDataSelectors,
        { provide: MatchesDataProvider, useValue: provider },
        { provide: ActivatedRoute, useValue: { queryParams } },
        provideUser(user),
      ],
    });
    // The selectors call the provider while they are being built, for instance for the markets, so
    // the streams have to be assigned by now.
    selectors = TestBed.inject(MatchesDataSelectors);
  });

  describe('follow one record', () => {
    it('a match when its row changes', () => {
      const records = follow(selectors.getMatchSocket(match('a')));
      // The first two records differ in rank alone and bring one value between them; the changed
      // info brings the second.
      for (const changes of [{}, { rank: 9 }, { info: 'Prorrogação' }]) {
        matchStreams.next('a', match('a', changes));
      }
      expect(records.map(({ info }) => info)).toEqual([undefined, 'Prorrogação']);
    });

    it('the statistics, which then know the periods of their sport', () => {
      // The changes are spread last, so this one labelled group replaces the three generated ones.
      // The label has to come from the match, as the statistics are pushed without it.
      const football = inGroups('a', [1, 2, 3], {
        sports_groups: [{ sports_group_id: 1, parent_id: null, name: 'Futebol', label: 'football' }],
      });
      // Null stands for statistics that have not arrived yet.
      expect(follow(selectors.getMatchStatsSocketIfExist(football))).toEqual([null]);
      statsStreams.next('a', statistics('a', { current_period: 2 }));
      expect(follow(selectors.getMatchStatsSocketIfExist(football))[0]?.disciplineLabel).toBe('football');
      expect(follow(selectors.getMatchStatsSocket(football))).toHaveLength(1);
    });

    it('a market when it is suspended, and many markets by id', () => {
      const [first, second] = [market('1', 'a'), market('2', 'a')];
      const states = follow(selectors.getMarketSocketWatchedState(first));
      // No record is ever pushed for the second market, so its entry must be the market that was
      // passed in.
      const objects = follow(of([first, second]).pipe(selectors.selectMarketSocketForMarkets()));
      const suspended = market('1', 'a', [3, 4], { state: { status: 'suspended' } });
      for (const record of [first, market('1', 'a', [3, 4]), suspended]) {
        marketStreams.next('1', record);
      }
      expect(states).toEqual([first, suspended]);
      expect(objects.at(-1)).toEqual({ 1: suspended, 2: second });
      // A Set compares by reference, so this fails if one object is changed in place and emitted
      // again.
      expect(new Set(objects).size).toBe(objects.length);
      // An empty list still needs a value; a bare `combineLatest` over no streams would complete
      // without one.
      expect(follow(of([]).pipe(selectors.selectMarketSocketForMarkets()))).toEqual([{}]);
    });

    it('how it can be watched, also when the user signs in', () => {
      const onTv = match('a', { streams: { enabled: true, countries: ['BR'], stream_provider: 'bc' } });
      const onTwitch = match('a', { streams: { enabled: true, countries: [], stream_provider: 'twitch' } });
      const hasTv = follow(of(onTv).pipe(selectors.hasTvStream()));
      const types = follow(of(onTv).pipe(selectors.mapToVisuType()));
      // Both subscriptions are already open, so the change of country must reach them without
      // subscribing again.
      user.become({ country_ip: 'BR' });
      expect(hasTv).toEqual([false, true]);
      expect(types).toEqual([null, 'tv']);
      expect(follow(of(onTwitch).pipe(selectors.mapToVisuType()))).toEqual(['twitch']);
    });
  });

  describe('hand out lists', () => {
    const early = '2026-05-01T10:00:00Z';

    it('narrowed to the matches that the screen keeps', () => {
      show(match('a'), match('b'), match('c'));
      // The order of these ids does not matter and the unknown x is ignored: a and c come out as
      // the list has them.
      selectors.filterMatchesByIds$.next(['c', 'a', 'x']);
      const lists = follow(selectors.getMatchesGroupedByLeague());
      selectors.filterMatchesByIds$.next(null);
      expect(idsOf(lists)).toEqual([[['a', 'c']], [['a', 'b', 'c']]]);
    });

    it('narrowed to what the address asks for', () => {
      show(match('a'), match('b', { integrations: { abios_enabled: true } }));
      const lists = follow(selectors.getMatchesVizuFiltered());
      queryParams.next({ matchTwitchFilter: 'true' });
      expect(idsOf(lists)).toEqual([['a', 'b'], ['b']]);
    });

    it('for the first discipline, until another one is chosen', () => {
      const tennis = inGroups('t', [4, 1, 1]);
      // The tennis match is listed first, yet discipline 1 is expected at the start, because its
      // order is lower than 4.
      show(tennis, inGroups('f2', [1, 3, 1]), inGroups('f1', [1, 2, 1]));
      const lists = follow(selectors.getMatchesForActiveDisciplineSortedByGroupOrder());
      selectors.activeDiscipline$.next(tennis.discipline);
      expect(idsOf(lists)).toEqual([['f1', 'f2'], ['t']]);
    });

    it('in groups of groups', () => {
      show(
        inGroups('t', [4, 1, 5]),
        inGroups('late', [1, 2, 9]),
        inGroups('other', [1, 3, 8]),
        inGroups('early', [1, 2, 9], { date: early, integrations: { bg_betbuilder: true } }),
        inGroups('next-day', [1, 2, 9], { date: '2026-05-03T18:00:00Z' }),
      );
      const first = (stream$: Observable<unknown>) => idsOf(follow(stream$)[0]);
      // Region counts before league here: league 9 lies in region 2 and so precedes league 8 in
      // region 3.
      expect(first(selectors.getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder())).toEqual([
        [['early', 'late', 'next-day'], ['other']],
        [['t']],
      ]);
      // Here the order of the league decides alone, 5, 8, 9, and each league is split by day.
      expect(first(selectors.getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabetically())).toEqual([
        [['t']],
        [['other']],
        [['early', 'late'], ['next-day']],
      ]);
      expect(first(selectors.getMatchesGroupedDisciplineAndLeagueAndSortedByDate())).toEqual([
        [[['early', 'late'], ['next-day']], [['other']]],
        [[['t']]],
      ]);
      // Four levels: discipline, region, league and start. Early and late share a day but not a
      // start, so they part.
      expect(first(selectors.getMatchesGroupedBySportsGroupsAndLeaguesGroupedByDate())).toEqual([
        [[[['early'], ['late'], ['next-day']]], [[['other']]]],
        [[[['t']]]],
      ]);
      // Leagues and days left without a matching entry disappear instead of staying as empty
      // groups.
      expect(
        first(
          selectors.getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabeticallyAndFilteredByBgBetBuilderExists(),
        ),
      ).toEqual([[['early']]]);
    });

    it('cut to a limit, promoted leagues first once they are known', () => {
      // A plain Subject holds no value, so the first expectation also proves that the list does
      // not wait for the promoted leagues.
      const leagues$ = new Subject<readonly number[]>();
      const promoted = { getRecommendedLeaguesApi: () => leagues$, getRecommendedMatchesApi: () => of(['c4']) };
      const league = (name: string, id: number, size: number) =>
        Array.from({ length: size }, (_, index) => inGroups(`${name}${index}`, [1, 2, id]));
      show(...league('a', 1, 4), ...league('b', 2, 4), ...league('c', 3, 5));
      const lists = follow(
        selectors.getMatchesForActiveDisciplineLimitedGroupedByLeagueSortedByGroupOrder(promoted, 10),
      );
      const shapeOf = (groups: (typeof lists)[number] | undefined) =>
        groups?.map((group) => [group[0]?.id, group.length]);
      // The recommended match c4 leads its league and lifts it to the top. Of the 13 matches 5 + 4
      // + 1 = 10 remain, so the last league is cut from 4 to 1.
      expect(shapeOf(lists.at(-1))).toEqual([
        ['c4', 5],
        ['a0', 4],
        ['b0', 1],
      ]);
      leagues$.next([2]);
      // League 2 now passes league 1 but stays behind the one with the recommended match, and the
      // cut falls on a.
      expect(shapeOf(lists.at(-1))).toEqual([
        ['c4', 5],
        ['b0', 4],
        ['a0', 1],
      ]);
    });

    it('with the number of visible matches of each discipline', () => {
      const closed = inGroups('a', [1, 2, 3], { state: { status: 'closed' } });
      show(inGroups('a', [1, 2, 3]), inGroups('b', [1, 2, 3]), inGroups('t', [4, 2, 3]));
      const counts = follow(selectors.countVisibleMatchesInDisciplines());
      // Only the record of the match changes, not the list, and the count still falls from 2 to 1.
      matchStreams.next('a', closed);
      show(inGroups('t', [4, 2, 3]));
      // A discipline whose matches have all left the list keeps its key with 0.
      expect(counts).toEqual([
        { 1: 2, 4: 1 },
        { 1: 1, 4: 1 },
        { 1: 0, 4: 1 },
      ]);
    });
  });

  it('brings no list again when only odds change', () => {
    show(match('a'), match('b'));
    markets$.next([market('1', 'a'), market('2', 'b')]);
    const lists = [
      selectors.getPrimaryMarkets(),
      selectors.getMatchesGroupedByLeague(),
      selectors.getFirstMatch().pipe(selectors.selectMarketsForMatch()),
    ].map(follow<unknown>);
    // Both markets are new objects, but nothing except the odds of the first differs, so each
    // stream stays at its single value.
    markets$.next([market('1', 'a', [7, 8]), market('2', 'b')]);
    expect(lists.map(({ length }) => length)).toEqual([1, 1, 1]);
  });

  describe('choose market columns', () => {
    const inColumn = (id: string, matchId: string, primary_column: number) =>
      market(id, matchId, [2], { primary_column });

    it('by key, as long as the engine has them', () => {
      const chosen = follow(selectors.getPrimaryColumn());
      // A number and a string both serve as keys, since object keys become strings.
      selectors.setPrimaryColumn(0, 22);
      selectors.setPrimaryColumn('1', 41);
      selectors.setPrimaryColumn('1', 41);
      // A new array with the same columns brings nothing. The next push drops column 41, and key 1
      // goes with it.
      columns$.next([...columns$.value]);
      columns$.next(columns$.value.slice(0, 3));
      const [first, second] = [column(22, 1, 2), column(41, 4, 1)];
      expect(chosen).toEqual([{}, { 0: first }, { 0: first, 1: second }, { 0: first }]);
    });

    it('that have odds, and offer at most three', () => {
      show(match('a'), match('b'));
      const defaults = follow(selectors.getMatches().pipe(selectors.selectDefaultPrimaryColumnConfig()));
      const indexes = follow(
        selectors
          .getMatchesGroupedByLeagueAndSortedByDate()
          .pipe(
            selectors.selectPrimaryMarketsLengthForGroupedByLeagueAndSortedByDate(),
            selectors.selectFirstMarketsColumnNotEmpty(),
          ),
      );
      // The market in column 21 belongs to a match outside the list, so it does not count. Columns
      // 22 and 23 are filled: the default moves from 21 to 22, and two indexes are offered.
      markets$.next([inColumn('1', 'b', 23), inColumn('2', 'a', 22), inColumn('3', 'elsewhere', 21)]);
      expect(defaults.map(({ id }) => id)).toEqual([21, 22]);
      expect(indexes).toEqual([[0], [0, 1]]);
      // Four filled columns are cut to three indexes.
      markets$.next([21, 22, 23, 24].map((id) => inColumn(`${id}`, 'a', id)));
      expect(indexes.at(-1)).toEqual([0, 1, 2]);
    });
  });
});
