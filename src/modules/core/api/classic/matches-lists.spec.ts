import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { FakeWebSocket } from '../../../../testing/fake-web-socket';
import { MatchUpdate } from './followed-matches';
import { MatchesService } from './matches.service';

let service: MatchesService;
let http: HttpTestingController;

beforeEach(() => {
  vi.useFakeTimers();
  FakeWebSocket.install();
});

afterEach(() => {
  TestBed.resetTestingModule();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function start(cache = false): void {
  const edition = new EnvironmentHelper();
  const useValue = { ...edition, environment: { ...edition.environment, api2Enabled: false, cache } };
  TestBed.configureTestingModule({
    providers: [provideHttpClientTesting(), { provide: EnvironmentHelper, useValue }],
  });
  service = TestBed.inject(MatchesService);
  http = TestBed.inject(HttpTestingController);
}

describe('a list', () => {
  const subscribe = (channelKey: string) => {
    const lists: Match[][] = [];
    service.matchesSubscription([5], true, '', '', channelKey).subscribe((list) => lists.push(list));
    return lists;
  };
  const answer = (id: number) => http.expectOne(({ url }) => url.endsWith('/matches/')).flush([new Match({ id })]);

  it('is asked for once in fifteen seconds, and kept for everybody who has a key for it', () => {
    start();
    const first = subscribe('matches_5');
    answer(1);
    vi.advanceTimersByTime(10_000);
    expect([first, subscribe('matches_1,matches_5'), subscribe('')]).toEqual([[[{ id: 1 }]], [[{ id: 1 }]], [[]]]);
    expect(service.getMatchesChannels('matches_5')).toEqual(['matches_5', 'matches_1,matches_5']);
    expect(service.getMatchesChannels('matches_1')).toEqual(['matches_1,matches_5']);
    vi.advanceTimersByTime(5000);
    subscribe('matches_5');
    answer(2);
    expect(service.getMatchesValues('matches_5')).toEqual([{ id: 2 }]);
  });

  it('comes from the device first, where the edition keeps lists there', async () => {
    const store = new Map<string, Response>();
    const open = async () => ({
      match: async (address: string) => store.get(address)?.clone(),
      put: async (address: string, response: Response) => void store.set(address, response),
    });
    const fetch = vi.fn(async () => Response.json([{ id: 1 }]));
    vi.stubGlobal('caches', { open });
    vi.stubGlobal('fetch', fetch);
    start(true);

    const first = subscribe('matches_5');
    await vi.waitFor(() => answer(1));
    await vi.waitFor(() => expect(store.size).toBe(1));
    expect(fetch).toHaveBeenCalledWith(
      expect.stringMatching(/\/matches\/\?is_live=true&sports_groups_ids=5&lang=pt$/),
      expect.objectContaining({ headers: expect.objectContaining({ device: expect.any(String) }) }),
    );
    const second = subscribe('matches_5');
    await vi.waitFor(() => answer(2));
    expect([first, second]).toEqual([[[{ id: 1 }]], [[{ id: 1 }], [{ id: 2 }]]]);
  });
});

describe('what the socket tells', () => {
  const told = { id: 3, isLive: true, isVisible: true, channel: 'matches_1' } as Match & { channel: string };
  const answerMatch = () =>
    http
      .match(({ url }) => url.endsWith('/matches/3'))
      .forEach((request) => request.flush(new Match({ id: 3, sportsGroups: [new SportsGroup({ id: 5 })] })));
  let updates: MatchUpdate[];

  beforeEach(() => {
    start();
    updates = [];
    service.matchUpdater.subscribe((update) => updates.push(update));
  });

  it('of a new match is completed in every list', async () => {
    const [all, football]: Match[][] = [[], []];
    service.wsService.addMatch.next({ matches: all!, incoming: told });
    service.wsService.copyMatch.next({ matches: football!, match: all![0]! });
    service.wsService.addMatch.next({ matches: football!, incoming: { ...told, id: 4, isLive: false } });
    expect([all, football, updates]).toEqual([[told], [told], []]);
    answerMatch();
    await vi.waitFor(() => expect(updates).toHaveLength(2));
    expect([all, football].map((list) => list?.map(({ sportsGroups }) => sportsGroups.length))).toEqual([[1], [1]]);
  });

  it('while a new match or market is loaded holds over the answer', async () => {
    const list: Match[] = [];
    service.wsService.addMatch.next({ matches: list, incoming: { ...told } });
    service.wsService.updateMatch.next({ matches: list, incoming: { ...told, isSuspended: true }, index: 0 });
    answerMatch();
    await vi.waitFor(() => expect(list).toMatchObject([{ sportsGroups: [{ id: 5 }], isSuspended: true }]));

    const market = { channel: 'markets_3', ...new Market({ id: 30, matchId: 3, selections: [] }) };
    service.subscribeChannel('markets', 3);
    service.wsService.addMarket.next({ incoming: market });
    vi.advanceTimersByTime(3000);
    service.wsService.updateMarket.next({ incoming: { ...market, isSuspended: true }, index: 0 });
    http
      .expectOne(({ params }) => params.get('markets_list_ids') === '30')
      .flush([new Market({ id: 30, matchId: 3, name: 'Resultado final', selections: [] })]);
    expect(service.markets.value).toMatchObject([{ name: 'Resultado final', isSuspended: true }]);
  });

  it('of new columns reaches all lists with one request, after a failed one with the next', () => {
    const lists = [1, 2].map(() => [new Match({ id: 3, primaryMarkets: [] })]);
    const news = new Market({ id: 30, isSuspended: true, selections: [] });
    const incoming = { ...told, primaryMarkets: [news] };
    lists.forEach((matches) => service.wsService.updateMatch.next({ matches, incoming, index: 0 }));
    const requestMarkets = () => http.expectOne(({ params }) => params.get('markets_list_ids') === '30');

    vi.advanceTimersByTime(3000);
    requestMarkets().flush('', { status: 500, statusText: 'Down' });
    vi.advanceTimersByTime(12_000);
    requestMarkets().flush([new Market({ id: 30, name: 'Resultado final', selections: [] })]);
    const columns = lists.map(([match]) => match?.primaryMarkets);
    expect(columns).toMatchObject([1, 2].map(() => [{ name: 'Resultado final', isSuspended: true }]));
    expect(updates.filter(({ primaryMarketsChanged }) => primaryMarketsChanged)).toHaveLength(2);
  });

  it('of very many columns fits into the addresses of the requests', () => {
    const matches = [new Match({ id: 3, primaryMarkets: [] })];
    const primaryMarkets = Array.from({ length: 700 }, (_, id) => new Market({ id: id + 1, selections: [] }));
    service.wsService.updateMatch.next({ matches, incoming: { ...told, primaryMarkets }, index: 0 });
    const asked = [1, 2, 3].flatMap(() => {
      vi.advanceTimersByTime(3000);
      return http
        .match(({ params }) => params.has('markets_list_ids'))
        .map(({ request }) => request.params.get('markets_list_ids')?.split(',').length);
    });
    expect(asked).toEqual([500, 200]);
  });
});
