/*
 * Tests the selectors and the controller of a level together, with a real router and mocked
 * repositories. The address and the options make the config, the config loads the groups, and then
 * the socket, a refresh or a recount changes them. A fake clock drives the delays, and each
 * emitted list is kept as text, so a test can compare the whole course of lists and not just the
 * last one.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { provideRouterState } from '@store/router-state.providers';
import { match } from '@testing/offer-records';
import { EMPTY, Observable, of, Subject } from 'rxjs';
import { provideSportsGroupsGrid } from './provide-sports-groups-grid';
import { SportsGroupsGridViewDataSelectors } from './sports-groups-grid-view-data-selectors';
import { SportsGroupsGridViewController } from './sports-groups-grid-view.controller';

const group = (id: number, prematch: number, parentId: number | null = null) =>
  new SportsGroupWithCountApi2(id, `Grupo ${id}`, new SportsGroupCountApi2(prematch), parentId, 1, `grupo-${id}`);
/**
 * Each id gives one coming match that also belongs to groups 20 and 300, so an id given twice
 * stands for two matches.
 */
const matchesIn = (...ids: readonly number[]) => [
  ...ids.map((id) => match('a', { sports_groups_ids: [id, 20, 300], state: { is_live: false, is_pre: true } })),
  match('live'),
];

/**
 * Takes the place of a screen: it provides the same set of services and opens two of them to the
 * tests.
 */
@Component({ template: '', providers: [provideSportsGroupsGrid()] })
class LevelComponent {
  readonly selectors = inject(SportsGroupsGridViewDataSelectors);
  readonly controller = inject(SportsGroupsGridViewController);
}

describe('A level of the sports tree', () => {
  const getSportsGroupsByParentId = vi.fn<(id: number | null, fresh: boolean) => Observable<object[]>>();
  const countMatches = vi.fn<(...args: unknown[]) => Observable<MatchApi2[]>>();
  // Stands for the socket; a test pushes single groups into it.
  let records: Subject<SportsGroupWithCountApi2>;
  let refresh: Subject<void>;
  let harness: RouterTestingHarness;
  let level: LevelComponent;
  // Each list as text: '1:5 3:7' means five matches in group 1 and seven in group 3. Of failed and
  // isLoading only the last value is kept.
  let lists: string[];
  let failed: boolean | undefined;
  let isLoading: boolean | undefined;

  beforeEach(() => {
    // Comes first, so that timers and dates made later use the fake clock, which moves only when a
    // test advances it.
    vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
    records = new Subject();
    refresh = new Subject();
    lists = [];
    // The mocks are shared by the tests, so the reset drops earlier calls and answers. Group 2 has
    // no matches and is missing from the lists until it gets some.
    getSportsGroupsByParentId.mockReset().mockReturnValue(of([group(1, 5), group(2, 0), group(3, 7)]));
    // Counted anew, this gives one match for group 1 and two for group 3.
    countMatches.mockReset().mockReturnValue(of(matchesIn(1, 3, 3)));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'bet-detail/:id', outlet: 'modal', children: [] },
          { path: '**', component: LevelComponent },
        ]),
        provideRouterState(),
        { provide: OfferRefreshService, useValue: { refresh$: refresh, offerRefresh$: refresh } },
        { provide: SportsGroupsRepository, useValue: { getSportsGroupsByParentId, getSportsGroupById: () => EMPTY } },
        { provide: MatchesRepository, useValue: { getMatchesPreForSportsGroupsFiltered: countMatches } },
        { provide: WebsocketRepository, useValue: { sportsGroupsByParentId: () => records } },
        { provide: EsportService, useValue: { getDisciplinesIds: () => of([3, 9]) } },
      ],
    });
  });
  // Runs after a failed test too, so the fake clock doesn't leak into the next one.
  afterEach(() => vi.useRealTimers());

  // Subscribes before the clock moves, so that the first list isn't missed. The 10 ms at the end
  // let the wait for a settled config run out; before that nothing is loaded. Options come last in
  // the config and can override the default.
  async function open(address: string, options = {}): Promise<void> {
    harness = await RouterTestingHarness.create();
    level = await harness.navigateByUrl(address, LevelComponent);
    level.controller.changeConfig({ filterEmptyCount: true, ...options });
    level.selectors.failed$.subscribe((value) => (failed = value));
    level.selectors.isSportsGroupsLoading().subscribe((value) => (isLoading = value));
    level.selectors.sportsGroups$.subscribe((groups) =>
      lists.push(groups.map(({ id, count }) => `${id}:${count?.prematch}`).join(' ')),
    );
    vi.advanceTimersByTime(10);
  }

  it('follows the socket in place, without the groups that have no matches', async () => {
    await open('/br/pre-jogos');
    // One list for each record: 3 changes its number, 1 drops out at zero, 4 is new, and 2, left
    // out at first, comes in ahead of 3 rather than at the end.
    records.next(group(3, 8));
    records.next(group(1, 0));
    records.next(group(4, 2));
    records.next(group(2, 1));
    expect(lists).toEqual(['1:5 3:7', '1:5 3:8', '3:8', '3:8 4:2', '2:1 3:8 4:2']);

    // The refresh asks for fresh groups, hence the true in the second call, and its answer
    // replaces what the socket had built up.
    getSportsGroupsByParentId.mockReturnValue(of([group(5, 1)]));
    vi.advanceTimersByTime(2000);
    refresh.next();
    expect(lists.at(-1)).toBe('5:1');
    expect(getSportsGroupsByParentId.mock.calls).toEqual([
      [null, false],
      [null, true],
    ]);
  });

  it('takes no groups from the socket when it loads empty', async () => {
    getSportsGroupsByParentId.mockReturnValue(of([]));
    await open('/br/pre-jogos/?filterByTv=true');
    records.next(group(3, 8));
    // No groups give the text '', so a set with just that shows that no emitted list had a group,
    // however many there were. With nothing to count, the matches aren't asked for, in spite of
    // the filter.
    expect([new Set(lists), isLoading, countMatches.mock.calls]).toEqual([new Set(['']), false, []]);
  });

  it('counts the matches of a filter again at most once a minute, and drops no running count', async () => {
    await open('/br/pre-jogos/futebol/--/1/?filterByMatchTime=3');
    // The counts come from the matches and not from the groups' own 5 and 7.
    expect(lists).toEqual(['1:1 3:2']);
    expect(countMatches.mock.calls).toEqual([[[1], expect.any(Date), false]]);

    const answer = new Subject<MatchApi2[]>();
    countMatches.mockReturnValue(answer);
    // Two records in a row start one count, the second in total. Until it answers, the old list
    // stays and the level isn't loading; the socket's 6 and 5 don't show up.
    records.next(group(3, 6));
    records.next(group(3, 5));
    expect([countMatches.mock.calls.length, isLoading, lists.at(-1)]).toEqual([2, false, '1:1 3:2']);
    answer.next(matchesIn(3));
    answer.complete();
    // Group 1 has no match in this answer and drops out.
    expect(lists.at(-1)).toBe('3:1');

    countMatches.mockReturnValue(of(matchesIn(1, 1)));
    // No record comes in between: 59 seconds after the last count there is still no new one, and
    // the next second brings the third.
    vi.advanceTimersByTime(59_000);
    expect(countMatches).toHaveBeenCalledTimes(2);
    vi.advanceTimersByTime(1000);
    expect([countMatches.mock.calls.length, lists.at(-1)]).toEqual([3, '1:2']);
  });

  it('counts the hours of its filter from now, also after a long time in the background', async () => {
    await open('/br/pre-jogos/futebol/--/1/?filterByMatchTime=3');
    // The fake date moves along, from 12:00 to 17:00. An end fixed at opening would be 15:00 and
    // already past; the expected one is 20:00.
    vi.advanceTimersByTime(5 * 3_600_000);
    refresh.next();
    const [, dateTo] = countMatches.mock.lastCall!;
    expect(dateTo).toEqual(new Date(Date.now() + 3 * 3_600_000));
  });

  it.each(['groups', 'matches'])('says when its %s fail, and loads with another try', async (part) => {
    // Fails once only, so the next try gets the normal answer. The TV filter in the address below
    // is needed for the case of the matches, which are counted only under a filter.
    (part === 'groups' ? getSportsGroupsByParentId : countMatches).mockReturnValueOnce(
      new Observable((reader) => reader.error(new Error('offline'))),
    );
    await open('/br/pre-jogos/?filterByTv=true');
    expect([failed, lists]).toEqual([true, []]);
    level.selectors.retry();
    vi.advanceTimersByTime(2000);
    expect([failed, isLoading, lists]).toEqual([false, false, ['1:1 3:2']]);

    // A failed refresh isn't reported as a failure, because the level already has a list to show.
    getSportsGroupsByParentId.mockReturnValueOnce(new Observable((reader) => reader.error(new Error('offline'))));
    refresh.next();
    vi.advanceTimersByTime(2000);
    expect([failed, isLoading]).toEqual([false, false]);

    // An open subject holds the answer back, so the loading state can be seen before the failure.
    // A new level has no list of its own yet, so this failure is reported, and loading stays true.
    const next = new Subject<object[]>();
    getSportsGroupsByParentId.mockReturnValueOnce(next);
    await harness.navigateByUrl('/br/pre-jogos/futebol/--/1/');
    vi.advanceTimersByTime(10);
    expect(isLoading).toBe(true);
    next.error(new Error('offline'));
    expect([failed, isLoading]).toEqual([true, true]);
  });

  // The parent is the last id. The 2026 before "--" and the 5 of the modal outlet don't count;
  // without "--" the numbers of the path are taken, except 0.
  it.each([
    ['/br/pre-jogos/', [], null],
    ['/br/pre-jogos/futebol/brasil/--/1/2/', [1, 2], 2],
    ['/br/pre-jogos/futebol/2026/--/1/2(modal:bet-detail/5)', [1, 2], 2],
    ['/br/pre-jogos/a/0/7/', [7], 7],
    ['/br/pre-jogos/popular/', [], null],
  ])('%s names the groups %j', async (address, ids, parentId) => {
    await open(address);
    const seen: unknown[] = [];
    level.controller.getSportsGroupsIdsFromUrl().subscribe((value) => seen.push(value));
    level.selectors.parentId$.subscribe((value) => seen.push(value));
    expect(seen).toEqual([ids, parentId]);
  });

  it('loads once for an address whose path and filters change together, and never for that of another page', async () => {
    await open('/br/pre-jogos/');
    const router = TestBed.inject(Router);
    // Path and both filters change at once, yet group 1 is loaded once. The parameter a, added
    // next, is no filter and loads nothing.
    await harness.navigateByUrl('/br/pre-jogos/futebol/--/1/?filterByMatchTime=3&filterByTv=true');
    vi.advanceTimersByTime(10);
    await harness.navigateByUrl('/br/pre-jogos/futebol/--/1/?filterByMatchTime=3&filterByTv=true&a=1');
    vi.advanceTimersByTime(10);
    expect(getSportsGroupsByParentId.mock.calls.map(([id]) => id)).toEqual([null, 1]);

    // From here on the address belongs to another route, so the level must not load group 2 from
    // it.
    router.resetConfig([{ path: '**', children: [] }]);
    await harness.navigateByUrl('/br/pre-jogos/futebol/brasil/--/1/2/');
    vi.advanceTimersByTime(10);
    expect(getSportsGroupsByParentId).toHaveBeenCalledTimes(2);
  });

  it('gives way to the page of its only group, and shows itself if that does not open', async () => {
    getSportsGroupsByParentId.mockReturnValue(of([group(1, 5)]));
    await open('/br/pre-jogos/futebol/--/20/');
    const seen: boolean[] = [];
    level.controller.isGivingWay().subscribe((value) => seen.push(value));
    expect(seen).toEqual([true]);
    // The level is still shown when this time is over, so it stops giving way.
    vi.advanceTimersByTime(2000);
    expect(seen).toEqual([true, false]);
  });

  // The disciplines of the section are 3 and 9: group 1 is left out from the start, 9 may join
  // from the socket and 4 may not. Below the top level the restriction ends, so group 1 is back.
  it('has only e-sport disciplines at the top of that section', async () => {
    await open('/br/e-sport/', { esportMode: true });
    records.next(group(9, 2));
    records.next(group(4, 2));
    expect(lists.at(-1)).toBe('3:7 9:2');
    await harness.navigateByUrl('/br/e-sport/jogo/--/1/');
    vi.advanceTimersByTime(10);
    expect(lists.at(-1)).toBe('1:5 3:7');
  });
});
