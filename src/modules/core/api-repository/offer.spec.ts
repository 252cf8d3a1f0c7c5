/*
 * Puts the questions of the offer's repositories to a sandbox that starts once, with a fixed seed
 * and time, and serves all tests here. Before each test a live list and the coming matches of one
 * league are loaded through `MatchesRepository`; the tests take their ids and expectations from
 * these lists instead of writing them down. After each test a look at `console.warn` makes a
 * refused request fail it, even when its own expectations hold.
 */
import { TestBed } from '@angular/core/testing';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideSandbox } from '@testing/provide-sandbox';
import { firstValueFrom, lastValueFrom, Observable, toArray } from 'rxjs';
import { BetbuilderRepository } from './betbuilder-repository.service';
import { MarketsRepository } from './markets-repository.service';
import { MatchesRepository } from './matches-repository.service';
import { RecommendationsRepository } from './recommendations-repository.service';
import { SearchRepository } from './search-repository.service';
import { SportsGroupsRepository } from './sports-groups-repository.service';

/**
 * Months count from 0 here, so the 2 is March. The sandbox gets the same time, which keeps the
 * bounds below in step with its matches whenever the tests run.
 */
const now = Date.UTC(2027, 2, 6, 18, 7);
const LEAGUE = 507;
const tomorrow = new Date(now + 24 * 3_600_000);
/**
 * 120 hours are five days of 24 hours, counted from `now` and not from the clock of the machine.
 */
const inFiveDays = new Date(now + 120 * 3_600_000);

let sandbox: Sandbox;
let matches: MatchesRepository;
let live: readonly MatchApi2[];
let coming: readonly MatchApi2[];

beforeAll(async () => {
  sandbox = await startSandbox({ port: 0, seed: 1, now });
});
afterAll(() => sandbox.stop());

beforeEach(async () => {
  // The sandbox writes here why it refuses a request.
  vi.spyOn(console, 'warn');
  TestBed.configureTestingModule({ providers: [provideSandbox(sandbox), BetbuilderRepository] });
  matches = TestBed.inject(MatchesRepository);
  // This must come after the injection above and before any test: the tests read `live` and
  // `coming` without asking again.
  live = await firstValueFrom(matches.getMatchesLive());
  coming = await firstValueFrom(matches.getMatchesPreForLeagues([LEAGUE]));
});
afterEach(() => expect(console.warn).not.toHaveBeenCalled());

const idsOf = (list: readonly { readonly id: unknown }[]) => list.map(({ id }) => id);
/**
 * Tells which lists are filled, not how long they are: `[[7, 8], []]` gives `[true, false]`. So
 * the tests don't depend on exact numbers of the sandbox.
 */
const sizesOf = (lists: readonly (readonly unknown[])[]) => lists.map(({ length }) => length > 0);

describe('MatchesRepository', () => {
  it('knows the groups of every match', () => {
    expect(live.length).toBeGreaterThan(10);
    for (const { discipline, region, league } of [...live, ...coming]) {
      // Each level must point to the one above it: the region to the discipline, the league to the
      // region.
      expect([region.parentId, league.parentId]).toEqual([discipline.id, region.id]);
      expect(discipline.name && region.name && league.name).toBeTruthy();
    }
  });

  // Each row holds a name, a question and a check for every match found. The questions are
  // functions because the table is built before the hooks run, when `matches`, `live` and `coming`
  // are still undefined. Some rows ask for more than may come back: "live ids" sends a live and a
  // coming id and accepts the live one alone.
  it.each<[string, () => Observable<readonly MatchApi2[]>, (match: MatchApi2) => boolean]>([
    [
      'ids',
      () => matches.getMatchesByIds(idsOf(live.slice(0, 3)) as string[]),
      (match) => idsOf(live).includes(match.id),
    ],
    ['live ids', () => matches.getSelectedMatchesLive([live[0]!.id, coming[0]!.id]), ({ id }) => id === live[0]!.id],
    ['coming ids', () => matches.getMatchesPreByIds([live[0]!.id, coming.at(-1)!.id]), ({ state }) => state.isPre],
    [
      'live disciplines',
      () => matches.getMatchesForDisciplinesLive([1]),
      (m) => m.state.isLive && m.discipline.id === 1,
    ],
    ['an end', () => matches.getMatchesPreToDate(tomorrow), ({ date }) => new Date(date) <= tomorrow],
    [
      'leagues',
      () => matches.getMatchesPreForLeagues([508, LEAGUE], 2),
      ({ league }) => [LEAGUE, 508].includes(league.id),
    ],
    ['league, live and coming,', () => matches.getMatchesForLeague([LEAGUE]), ({ league }) => league.id === LEAGUE],
    [
      'a filter',
      () => matches.getMatchesPreForSportsGroupsFiltered([1], inFiveDays, true),
      (match) => match.streams.enabled && new Date(match.date) <= inFiveDays,
    ],
    ['one id', () => matches.getMatchInArray(live[0]!.id), ({ id }) => id === live[0]!.id],
  ])('finds matches by %s', async (_, ask, isWanted) => {
    const found = await firstValueFrom(ask());
    // Needed before the next line, since `every` is true for an empty list.
    expect(found.length).toBeGreaterThan(0);
    expect(found.every(isWanted)).toBe(true);
  });

  it('loads whole pages with the markets of their columns', async () => {
    // The order counts: `pages[2]` below is the answer to `getTopLiveMatchesPackage(5)`, hence its
    // five matches.
    const pages = await Promise.all(
      [
        matches.getLiveConferenceFullPackage(),
        matches.getLiveConferenceFilteredFullPackage([4, 10, 1]),
        matches.getTopLiveMatchesPackage(5),
        matches.getPrematchesViewFullPackage([LEAGUE, 504]),
        matches.getPrematchesViewFiltered([LEAGUE], tomorrow, null, true),
        matches.getSoonPre(),
      ].map((page) => firstValueFrom(page)),
    );
    expect(pages[2]!.matches).toHaveLength(5);
    for (const { matches, markets, marketsDesc } of pages) {
      expect(markets.length).toBeGreaterThan(0);
      // Compared without sorting: markets and descriptions must have the same ids in the same
      // order, so that the two lists can be read side by side.
      expect(idsOf(markets)).toEqual(idsOf(marketsDesc));
      expect(markets.every(({ matchId }) => idsOf(matches).includes(matchId))).toBe(true);
    }
  });

  it('loads markets and statistics of lists, nothing for an empty one', async () => {
    // Asks five questions about one list. The last two answer with a pair of markets and
    // descriptions; one is checked by its second half, the other by its first, so that five plain
    // lists come out.
    const ask = (list: readonly MatchApi2[]) =>
      Promise.all([
        firstValueFrom(matches.getPrimaryMarketsForMatches(list)),
        firstValueFrom(matches.getPrimaryMarketsForMatchesForTop(list)),
        firstValueFrom(matches.getMatchesStatistics(list)),
        firstValueFrom(matches.getPrimaryMarketsWithDescForMatches(list)).then(([, descriptions]) => descriptions),
        firstValueFrom(matches.getPrimaryMarketsWithDescForMatchesForTop(list)).then(([markets]) => markets),
      ]);
    expect(sizesOf(await ask(live))).toEqual([true, true, true, true, true]);
    expect(await ask([])).toEqual([[], [], [], [], []]);

    const [listed, markets] = await firstValueFrom(matches.getMatchesLiveWithPrimaryMarkets());
    expect(sizesOf([listed, markets])).toEqual([true, true]);
  });

  it('pages through the calendar of a local day', async () => {
    const page = await firstValueFrom(matches.getCalendarMatches(tomorrow, tomorrow, [1], 5, 5));
    // The page is cut to 5 matches, while `matchesCount` goes on counting past it, to more than
    // 10.
    expect(page.matches).toHaveLength(5);
    expect(page.matchesCount).toBeGreaterThan(10);
  });

  it('gives an empty stream for a match that has none, or that nobody knows', async () => {
    // Two ways to have no stream: a live match with streams switched off, and an id that is in no
    // list. The first needs at least one such match in the sandbox, or reading `id` throws.
    for (const id of [live.find(({ streams }) => !streams.enabled)!.id, 'bc:1']) {
      expect(await firstValueFrom(matches.getMatchTvStream(id, 'BR'))).toEqual({});
    }
  });
});

describe('the other questions to the offer', () => {
  it('find markets by match and by id', async () => {
    const repository = TestBed.inject(MarketsRepository);
    // The cast promises two live matches with markets; with fewer, `second.id` would throw further
    // down.
    const [first, second] = live.filter(({ marketsCount }) => marketsCount > 0) as [MatchApi2, MatchApi2];
    const markets = await firstValueFrom(repository.getMarketsForMatch(first.id));
    const ids = idsOf(markets) as string[];

    expect(idsOf(await firstValueFrom(matches.getMarketsForMatch(first.id)))).toEqual(ids);
    // Sorted on both sides, as the order of an answer by ids isn't part of the check. The copy
    // keeps `sort` from reordering `ids`, which are used again below.
    expect(idsOf(await firstValueFrom(repository.getMarketsByIds(ids))).sort()).toEqual([...ids].sort());
    expect(idsOf(await firstValueFrom(repository.getMarketsDescByIds(ids))).sort()).toEqual([...ids].sort());
    expect((await firstValueFrom(repository.getMarketById(ids[0]!))).matchId).toBe(first.id);
    expect((await firstValueFrom(repository.getMarketDescById(ids[0]!))).name).toBeTruthy();
    // Asks for the second match first; the sets compare which matches have markets, whatever the
    // order.
    const ofBoth = await firstValueFrom(repository.getMarketsForMatches([second, first]));
    expect(new Set(ofBoth.map(({ matchId }) => matchId))).toEqual(new Set([first.id, second.id]));
  });

  it('walk the tree, and that of the bet builder', async () => {
    const groups = TestBed.inject(SportsGroupsRepository);
    const disciplines = await firstValueFrom(groups.getSportsGroupsByParentId());
    const regions = await firstValueFrom(groups.getSportsGroupsByParentsIds([1, 4]));
    expect(disciplines.every(({ parentId }) => parentId === null)).toBe(true);
    expect(new Set(regions.map(({ parentId }) => parentId))).toEqual(new Set([1, 4]));
    expect(await firstValueFrom(groups.getSportsGroupsByParentsIds([]))).toEqual([]);
    // This one emits group by group, so `toArray` collects them until the end. The league is asked
    // for before its discipline and must also arrive first.
    expect(idsOf(await lastValueFrom(groups.getSportsGroupsByIdsAsStream([LEAGUE, 1]).pipe(toArray())))).toEqual([
      LEAGUE,
      1,
    ]);
    expect((await firstValueFrom(groups.getSportsGroupById(LEAGUE))).name).toBeTruthy();
    const columns = await firstValueFrom(groups.primaryColumnConfigsForAllDisciplines$);
    // Every discipline needs columns, and no columns may belong to another group. Sets allow
    // several entries for one discipline.
    expect(new Set(columns.map(({ sportsGroupId }) => sportsGroupId))).toEqual(new Set(idsOf(disciplines)));

    const betbuilder = TestBed.inject(BetbuilderRepository);
    const [football] = await firstValueFrom(betbuilder.getSportsGroupsByParentId());
    expect(await firstValueFrom(betbuilder.getSportsGroupById(football!.id))).toEqual(football);
    // Group 4 has regions in the main tree, as seen above, but the bet builder doesn't know it: an
    // unknown id gives `undefined`, not an error.
    expect(await firstValueFrom(betbuilder.getSportsGroupById(4))).toBeUndefined();
  });

  it('search, and list what the operator recommends', async () => {
    const search = TestBed.inject(SearchRepository);
    const [all, started, notStarted] = await Promise.all(
      [search.searchAll('planalto'), search.searchLive('planalto'), search.searchPre('planalto')].map((found) =>
        firstValueFrom(found),
      ),
    );
    expect(sizesOf([started!, notStarted!])).toEqual([true, true]);
    // The two halves must add up to the whole: no match is lost between them or found in both.
    expect(started!.length + notStarted!.length).toBe(all!.length);
    expect(await firstValueFrom(search.searchAll(''))).toEqual([]);

    const recommended = TestBed.inject(RecommendationsRepository);
    const regular = await firstValueFrom(recommended.getRecommendationsBySubcategory());
    expect([...regular.keys()].at(-1)).toBe('');
    expect(regular.get('top')!.length).toBeGreaterThan(0);
    expect((await firstValueFrom(recommended.getEsportRecommendationsBySubcategory())).size).toBeGreaterThan(0);
  });
});
