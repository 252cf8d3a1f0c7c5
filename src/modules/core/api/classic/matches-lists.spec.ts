/*
 * Drives MatchesService through whole scenes of lists, matches and markets, with the clock, the
 * socket and the HTTP answers in the hands of the test. Data come in by two roads: answers to
 * requests, which a test flushes, and news, which it pushes into the subjects of `wsService`. What
 * comes out is read from the lists, from the records of `getMatchSubject`, from `matchUpdater` and
 * from `markets`. Much depends on which road was later, so the steps and the milliseconds between
 * them can't be reordered. `start` has to run before a test touches the service.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { firstValueFrom, Subject } from 'rxjs';
import { MatchUpdate } from './followed-matches';
import { MatchesAnswer, ListChannels } from './matches-lists';
import { MatchesService } from './matches.service';

let service: MatchesService;
let http: HttpTestingController;

// Clock and socket are replaced before `start` builds the service, so that the intervals made on
// the way already run on the fake clock.
beforeEach(() => {
  vi.useFakeTimers();
  FakeWebSocket.install();
});

// The injector is destroyed first, while the fake clock is still there: this ends intervals such
// as that of MarketsBatch, which run until their injector goes.
afterEach(() => {
  TestBed.resetTestingModule();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Not part of `beforeEach`, because `cache` has to be settled before the service is injected. The
 * helper is a copy of the real one with two flags replaced.
 */
function start(cache = false): void {
  const edition = new EnvironmentHelper();
  const useValue = { ...edition, environment: { ...edition.environment, api2Enabled: false, cache } };
  TestBed.configureTestingModule({
    providers: [provideHttpClientTesting(), { provide: EnvironmentHelper, useValue }],
  });
  service = TestBed.inject(MatchesService);
  http = TestBed.inject(HttpTestingController);
}

/**
 * Without a sports group `withPeriod` returns the match untouched, so the tests see just what they
 * put in.
 */
const match = (id: number, fields: Partial<Match> = {}) =>
  new Match({
    id,
    isLive: true,
    isVisible: true,
    isSuspended: false,
    isPre: false,
    marketsCount: 1,
    sportsGroups: [],
    ...fields,
  });

const market = (id: number, decimal: number, fields: Partial<Market> = {}) =>
  new Market({
    id,
    selections: [new Selection({ id: 1, isSuspended: false, name: 'Casa', order: 0, rate: new Rate({ decimal }) })],
    ...fields,
  });

describe('a list that lives as long as the app', () => {
  const subscribe = () => {
    const lists: Match[][] = [];
    const next = (list: Match[]) => lists.push(list);
    // Without an error handler RxJS would throw the failure later from a timer and break the test.
    service.matchesSubscription([5], true, '', '', 'matches_5').subscribe({ next, error: () => undefined });
    return lists;
  };
  // `match` also takes what it finds off the open requests, so each call returns only those that
  // have come since.
  const requests = () => http.match(({ url }) => url.endsWith('/matches/'));

  it('is asked for once by all who ask together, and again after that', () => {
    start();
    const lists = [subscribe(), subscribe()];
    const [request, ...others] = requests();
    expect(others).toEqual([]);
    request?.flush('', { status: 500, statusText: 'Down' });
    vi.advanceTimersByTime(1);
    lists.push(subscribe());
    requests()[0]?.flush([match(1)]);
    expect(lists).toMatchObject([[], [], [[{ id: 1 }]]]);
  });

  it('comes from the device first, where the edition keeps lists there', async () => {
    const store = new Map<string, Response>();
    const open = async () => ({
      // The body of a response can be read only once, so the store hands out a clone and keeps its
      // own.
      match: async (address: string) => store.get(address)?.clone(),
      put: async (address: string, response: Response) => void store.set(address, response),
    });
    const fetch = vi.fn(async () => Response.json([{ id: 1 }]));
    const answer = (id: number) => http.expectOne(({ url }) => url.endsWith('/matches/')).flush([match(id)]);
    vi.stubGlobal('caches', { open });
    vi.stubGlobal('fetch', fetch);
    start(true);

    const first = subscribe();
    // `expectOne` throws as long as the request has not left, and `waitFor` then tries again.
    await vi.waitFor(() => answer(1));
    await vi.waitFor(() => expect(store.size).toBe(1));
    expect(fetch).toHaveBeenCalledWith(
      expect.stringMatching(/\/matches\/\?is_live=true&sports_groups_ids=5&lang=pt$/),
      expect.objectContaining({ headers: expect.objectContaining({ device: expect.any(String) }) }),
    );
    // The second subscriber gets the stored match 1 and then the fresh match 2. The first one
    // hears nothing of the later answer.
    const second = subscribe();
    await vi.waitFor(() => answer(2));
    expect([first, second]).toMatchObject([[[{ id: 1 }]], [[{ id: 1 }], [{ id: 2 }]]]);
  });
});

describe('a list on a screen', () => {
  let updates: MatchUpdate[];

  beforeEach(() => {
    start();
    updates = [];
    service.matchUpdater.subscribe((update) => updates.push(update));
  });

  // Stands for a screen with a list. `answers$` plays the answers of the server, and `askedAt`
  // tells when the request left, by default just now.
  function follow(channels: ListChannels) {
    const answers$ = new Subject<MatchesAnswer>();
    const lists: Match[][] = [];
    const subscription = service.followList(answers$, channels).subscribe((list) => lists.push(list));
    return {
      answer: (matches: Match[], askedAt = performance.now()) => answers$.next({ matches, askedAt }),
      leave: () => subscription.unsubscribe(),
      /** The ids in the latest list. */
      ids: () => lists.at(-1)?.map(({ id }) => id),
      lists,
    };
  }

  const tell = (news: Match, channel = 'matches_5') => service.wsService.matchTold.next({ ...news, channel });
  // A list with this takes in matches that begin; one without it keeps to those of its answers.
  const admits = () => true;
  // Fails unless exactly one such request is open, so it also shows that nobody has asked twice.
  // With three groups in the answer a test can see which one the list picks.
  const answerMatch = (id: number, status = 200) =>
    http
      .expectOne(({ url }) => url.endsWith(`/matches/${id}`))
      .flush(match(id, { sportsGroups: [5, 6, 7].map((group) => new SportsGroup({ id: group })) }), {
        status,
        statusText: '',
      });

  it('shares its channels with others, but not its matches', () => {
    const [live, coming] = [follow({ groups: [5], admits }), follow({ groups: [5] })];
    live.answer([match(1)]);
    coming.answer([match(2, { isLive: false, isPre: true })]);
    tell(match(1, { isSuspended: true }));
    vi.advanceTimersByTime(250);
    expect([live.ids(), coming.ids()]).toEqual([[1], [2]]);
    expect(live.lists.at(-1)).toMatchObject([{ isSuspended: true }]);
    expect(coming.lists).toHaveLength(1);
  });

  it('is told at most every 250 ms, and not of odds alone', () => {
    const list = follow({ groups: [5] });
    list.answer([match(1, { primaryMarkets: [market(10, 2)] })]);
    for (const decimal of [3, 4, 5]) {
      tell(match(1, { primaryMarkets: [market(10, decimal)] }));
    }
    vi.advanceTimersByTime(250);
    expect(list.lists).toHaveLength(1);

    for (const marketsCount of [2, 3, 4]) {
      tell(match(1, { marketsCount }));
    }
    vi.advanceTimersByTime(250);
    // The first change comes at once, the 3 is skipped, and the 4 comes when the 250 ms are over.
    expect(list.lists.slice(1)).toMatchObject([[{ marketsCount: 2 }], [{ marketsCount: 4 }]]);
  });

  it('goes on after news that nobody can read', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const list = follow({ groups: [5] });
    list.answer([match(1, { primaryMarkets: [market(10, 2)] })]);
    tell(match(1, { primaryMarkets: [market(10, 2)] }));
    // The null has no id, which `readNews` requires of each selection. One logged error is all
    // that may follow: the news after it still have to arrive.
    tell(match(1, { primaryMarkets: [{ ...market(10, 3), selections: [null as unknown as Selection] }] }));
    expect(log).toHaveBeenCalledOnce();
    log.mockRestore();

    tell(match(1, { isSuspended: true, primaryMarkets: [market(10, 4)] }));
    vi.advanceTimersByTime(250);
    expect(list.lists.at(-1)).toMatchObject([
      { isSuspended: true, primaryMarkets: [{ selections: [{ rate: { decimal: 4 } }] }] },
    ]);
  });

  it('admits a match that begins, once it is loaded', async () => {
    const [one, other, closed] = [
      follow({ groups: [5], admits }),
      follow({ groups: [1], admits }),
      follow({ groups: [5] }),
    ];
    [one, other, closed].forEach((list) => list.answer([]));
    // Match 3 is told on two channels but may be requested only once. Match 4 is not live and has
    // to stay out of the lists.
    tell(match(3, { isSuspended: true }));
    tell(match(3, { isSuspended: true }), 'matches_1');
    tell(match(4, { isLive: false }));
    vi.advanceTimersByTime(250);
    expect([one.ids(), updates]).toEqual([[], []]);
    answerMatch(3);
    await vi.waitFor(() => expect([one.ids(), other.ids(), closed.ids()]).toEqual([[3], [3], []]));
    // The loaded record says `isSuspended: false`, but the news that announced the match are laid
    // over it. Group 5 is the one that this list follows.
    expect(one.lists.at(-1)).toMatchObject([{ isSuspended: true, group: { id: 5 } }]);
    expect(updates).toMatchObject([{ action: 'add', match: { id: 3 } }]);
  });

  it('asks again for a new match that could not be loaded', async () => {
    const list = follow({ groups: [5], admits });
    list.answer([]);
    tell(match(3));
    answerMatch(3, 500);
    await vi.advanceTimersByTimeAsync(3000);
    tell(match(3));
    answerMatch(3);
    await vi.waitFor(() => expect(list.ids()).toEqual([3]));
  });

  it('holds what the socket has told since the request left', async () => {
    const list = follow({ groups: [5], admits });
    list.answer([match(1)]);
    const askedAt = performance.now();
    vi.advanceTimersByTime(100);
    tell(match(1, { isSuspended: true }));
    tell(match(2));
    answerMatch(2);
    await vi.waitFor(() => expect(list.ids()).toEqual([1, 2]));
    // This answer was asked for 100 ms before the news and knows less: match 1 stays suspended,
    // and match 2 stays although the answer lacks it.
    list.answer([match(1)], askedAt);
    vi.advanceTimersByTime(250);
    expect(list.lists.at(-1)).toMatchObject([{ id: 1, isSuspended: true }, { id: 2 }]);

    // Asked for after all the news, this answer counts in full: match 1 is no longer suspended,
    // and match 2 is gone.
    list.answer([match(1)], performance.now() + 1);
    vi.advanceTimersByTime(250);
    expect(list.lists.at(-1)).toMatchObject([{ id: 1, isSuspended: false }]);
  });

  it('gives whoever follows a match a new record for each change, also when an answer brings it', () => {
    const list = follow({ groups: [5, 1] });
    list.answer([match(1, { primaryMarkets: [market(10, 2)] })]);
    const records: Match[] = [];
    service.getMatchSubject(1).subscribe((record) => records.push(record));
    tell(match(1, { primaryMarkets: [market(10, 3)] }));
    tell(match(1, { primaryMarkets: [market(10, 3)] }), 'matches_1');
    vi.advanceTimersByTime(1);
    // Thanks to the millisecond before it the answer is later than the news, so its 4 replaces
    // their 3, without a mark.
    list.answer([match(1, { primaryMarkets: [market(10, 4)] })]);
    // The last news said 3 as well, yet these are no repetition: the answer has brought 4
    // meanwhile, so 3 is now a fall.
    tell(match(1, { primaryMarkets: [market(10, 3)] }));
    const rates = records.map(({ primaryMarkets }) => primaryMarkets?.[0]?.selections[0]?.rate);
    expect(rates).toEqual([
      { decimal: 2 },
      { decimal: 3, isIncreased: true },
      { decimal: 4 },
      { decimal: 3, isDecreased: true },
    ]);

    // With its only list gone the match has no record left, so a new listener is given nothing to
    // begin with.
    list.leave();
    const late = vi.fn();
    service.getMatchSubject(1).subscribe(late);
    expect(late).not.toHaveBeenCalled();
  });

  it('brings odds alone together for who looks at them, and keeps them for who comes', () => {
    const list = follow({ groups: [5], admits });
    const tellOdds = (decimal: number, fields: Partial<Match> = {}) =>
      tell(match(1, { primaryMarkets: [market(10, decimal)], ...fields }));
    const read = ({ primaryMarkets }: Match) => primaryMarkets?.[0]?.selections[0]?.rate.decimal;
    const told = () => updates.splice(0).map((update) => read(update.match));
    list.answer([match(1, { primaryMarkets: [market(10, 2)] })]);
    // The first news of a match come at once, even when they hold nothing but odds.
    tellOdds(3);
    expect(told()).toEqual([3]);

    // From the second news on, odds alone wait while nobody looks at the match, here for a whole
    // second.
    tellOdds(4);
    vi.advanceTimersByTime(1000);
    expect(told()).toEqual([]);
    const seen: unknown[] = [];
    const row = service.getMatchSubject(1).subscribe((record) => seen.push(read(record)));
    [5, 6, 7].forEach((decimal) => tellOdds(decimal));
    vi.advanceTimersByTime(100);
    expect([seen, told()]).toEqual([[4, 7], [7]]);
    tellOdds(8);
    // A suspension is more than odds. The waiting 8 is overtaken, so that a single update with 9
    // comes out.
    tellOdds(9, { isSuspended: true });
    vi.advanceTimersByTime(100);
    expect([seen.slice(2), told()]).toEqual([[9], [9]]);

    // A bet on the match is in the betslip.
    row.unsubscribe();
    // An open markets channel counts as somebody who looks, and the 10 is there without any move
    // of the clock.
    service.subscribeChannel('markets', 1);
    tellOdds(10, { isSuspended: true });
    expect(told()).toEqual([10]);
  });

  it('keeps nothing of a match once its last list and its last listener are gone', () => {
    const list = follow({ groups: [5] });
    list.answer([match(1, { primaryMarkets: [market(10, 2)] })]);
    [3, 4].forEach((decimal) => tell(match(1, { primaryMarkets: [market(10, decimal)] })));
    const { records, subjects, unread } = service['followedMatches'] as unknown as Record<
      string,
      Map<unknown, unknown>
    >;
    const kept = () => [records!.size + unread!.size, subjects!.size];
    // One record and one piece of waiting news: the 3 was applied at once, and the 4 waits for a
    // listener.
    expect(kept()).toEqual([2, 0]);
    const listeners = [1, 2].map(() => service.getMatchSubject(1).subscribe());
    expect(kept()).toEqual([1, 1]);
    listeners[0]!.unsubscribe();
    list.leave();
    expect(kept()).toEqual([0, 1]);
    listeners[1]!.unsubscribe();
    expect(kept()).toEqual([0, 0]);
  });

  it('gets new columns with one request, after a failed one with the next', () => {
    const list = follow({ groups: [5] });
    list.answer([match(3)]);
    tell(match(3, { primaryMarkets: [market(30, 2, { isSuspended: true })] }));
    const requestMarkets = () => http.expectOne(({ params }) => params.get('markets_list_ids') === '30');

    vi.advanceTimersByTime(3000);
    requestMarkets().flush('', { status: 500, statusText: 'Down' });
    // MarketsService keeps failed answers too, so the wait has to be longer than its
    // LIST_CACHE_TIME of 10,000 ms before the same ids are requested again.
    vi.advanceTimersByTime(12_000);
    // The answer supplies the name, while the suspension and the odds of 2 from the news hold
    // against its 1.
    requestMarkets().flush([market(30, 1, { name: 'Resultado final' })]);
    expect(updates.at(-1)).toMatchObject({
      primaryMarketsChanged: true,
      match: {
        primaryMarkets: [{ name: 'Resultado final', isSuspended: true, selections: [{ rate: { decimal: 2 } }] }],
      },
    });
    vi.advanceTimersByTime(250);
    expect(list.lists.at(-1)).toMatchObject([{ primaryMarkets: [{ name: 'Resultado final' }] }]);
  });

  it('asks for very many columns with addresses that are short enough', () => {
    follow({ groups: [5] }).answer([match(3)]);
    tell(match(3, { primaryMarkets: Array.from({ length: 700 }, (_, id) => market(id + 1, 2)) }));
    // The first request is still unanswered when the second leaves. The third interval finds
    // nothing waiting and adds no number.
    const asked = [1, 2, 3].flatMap(() => {
      vi.advanceTimersByTime(3000);
      return http
        .match(({ params }) => params.has('markets_list_ids'))
        .map(({ request }) => request.params.get('markets_list_ids')?.split(',').length);
    });
    expect(asked).toEqual([500, 200]);
  });
});

it('the markets of an open match hold what the socket has told while they were loaded', async () => {
  start();
  const followed = { matchId: 3, isVisible: true };
  const told = { channel: 'markets_3', ...market(30, 2, followed) };
  service.subscribeChannel('markets', 3);
  service.wsService.addMarket.next({ incoming: told });
  vi.advanceTimersByTime(3000);
  service.wsService.updateMarket.next({ incoming: { ...told, isSuspended: true }, index: 0 });
  http
    .expectOne(({ params }) => params.get('markets_list_ids') === '30')
    .flush([market(30, 2, { ...followed, name: 'Resultado final' })]);
  expect(service.markets.value).toMatchObject([{ name: 'Resultado final', isSuspended: true }]);

  // `firstValueFrom` subscribes at once, so the request is out before the clock moves. The
  // millisecond makes the news with 5 later than the request, and they hold against the 2 of its
  // answer.
  const loaded = firstValueFrom(service.matchSubscription(3));
  vi.advanceTimersByTime(1);
  service.wsService.updateMarket.next({ incoming: { ...told, ...market(30, 5, followed) }, index: 0 });
  http.expectOne(({ url }) => url.endsWith('/full/3')).flush(match(3, { markets: [market(30, 2, followed)] }));
  await loaded;
  expect(service.markets.value).toMatchObject([{ selections: [{ rate: { decimal: 5 } }] }]);
});

it('a match that is loaded with its markets brings its lists what they have missed', async () => {
  start();
  const held = match(3, { primaryMarkets: [market(30, 2), market(31, 3)] });
  service.matchesSubscription([5], true, '', '', 'matches_5').subscribe();
  http.expectOne(({ url }) => url.endsWith('/matches/')).flush([held]);

  const loaded = firstValueFrom(service.matchSubscription(3));
  // Market 30 brings new odds, 31 is missing here and keeps its own, and 32 is none of the list's
  // columns and stays out.
  const full = match(3, { isSuspended: true, markets: [market(30, 5), market(32, 4)] });
  http.expectOne(({ url }) => url.endsWith('/full/3')).flush(full);
  await loaded;
  let latest: Match | undefined;
  service.getMatchSubject(3).subscribe((record) => (latest = record));
  expect(latest).toMatchObject({
    isSuspended: true,
    primaryMarkets: [
      { id: 30, selections: [{ rate: { decimal: 5 } }] },
      { id: 31, selections: [{ rate: { decimal: 3 } }] },
    ],
  });
});
