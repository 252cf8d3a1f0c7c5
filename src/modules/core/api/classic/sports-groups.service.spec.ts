/*
 * Checks the sports groups and the market columns taken from their tree, in an edition of each
 * generation. One sandbox serves all tests, so closed matches and logged requests carry over from
 * one to the next, and requests are therefore compared with an earlier count. Each test gets its
 * own service from `start`; one of them replaces the HTTP backend to play a lost connection.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { OpenSportsGroupNavigationTypes as Types } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { MatchJson } from '@modules/shared/models/offer-json';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideRouterState } from '@store/router-state.providers';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { firstValueFrom } from 'rxjs';
import { PrimaryMarketTypesService } from './primary-market-types.service';
import { SportsGroupsService } from './sports-groups.service';

/**
 * The last three ids form a path in the links: league 507 lies in 2101, which lies in sport 5.
 */
const [ROOT, FOOTBALL, TENNIS, BRAZIL, LEAGUE] = [1, 5, 10, 2101, 507];

let sandbox: Sandbox;

beforeAll(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterAll(() => sandbox.stop());

/**
 * The extra `http` providers stand after the sandbox's, because the later provider of a token wins
 * in Angular. The catch-all route accepts each link without a component for it.
 */
function start(edition: typeof classic, http: Provider[] = []): SportsGroupsService {
  TestBed.configureTestingModule({
    providers: [
      provideSandbox(sandbox, edition),
      http,
      provideRouter([{ path: '**', children: [] }]),
      provideRouterState(),
    ],
  });
  return TestBed.inject(SportsGroupsService);
}

const requestsOf = async (path: string): Promise<readonly object[]> =>
  (await control<{ requests: object[] }>(sandbox, 'GET', `requests?address=/op/classic/_api/v1/offer/${path}`))
    .requests;

describe('the first generation', () => {
  let service: SportsGroupsService;
  beforeEach(() => (service = start(classic)));

  // A link holds the names from the sport down, then `--`, then the ids in the same order. Without
  // a section the group opens among the pre-matches; the unknown group 42 leads to the bare
  // section.
  it.each<[number, Types | null, string | undefined, string]>([
    [LEAGUE, Types.prematch, undefined, '/en/pre-matches/futebol/brasil/liga do planalto/--/5/2101/507'],
    [BRAZIL, Types.liveConference, 'topo', '/en/live/conference-view/futebol/brasil/--/5/2101#topo'],
    [FOOTBALL, Types.live, undefined, '/en/live/single/futebol/--/5'],
    [FOOTBALL, null, undefined, '/en/pre-matches/futebol/--/5'],
    [42, Types.esport, undefined, '/en/esport/--'],
    [0, Types.prematch, undefined, 'none'],
  ])('links to the group %i in the section %s', async (id, type, fragment, link) => {
    const link$ = service.getLinkToSportsGroupFromAnywhere(id, type, { fragment });
    // For id 0 the stream completes without a value, and only then does `defaultValue` step in.
    expect(await firstValueFrom(link$, { defaultValue: 'none' })).toBe(link);
  });

  it('opens a group and tells the live lists', async () => {
    // Subscribes before the group is opened, so that an announcement made during the call is not
    // missed.
    const announced = firstValueFrom(service.filterLiveSport$);
    service.openSportsGroupFromAnywhere(FOOTBALL, Types.live);
    expect(await announced).toBe(FOOTBALL);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/en/live/single/futebol/--/5'));
  });

  it('has groups by their parents and by their ids, and the columns of all sports', async () => {
    const names = (groups: readonly (SportsGroup | undefined)[]) => groups.map((group) => group?.name);
    // Groups asked for by id come back in the order of the ids, with `undefined` in the place of
    // an unknown one. `getSingleData` rejects for the same id 42 instead.
    expect(names(await service.getData([], [TENNIS, 42, FOOTBALL]))).toEqual(['Tênis', undefined, 'Futebol']);
    expect(names(await service.getData([FOOTBALL]))).toContain('Brasil');
    // Asking again for the children of a parent already loaded must add no request to the log.
    const before = (await requestsOf('sports-groups/')).length;
    await service.getData([FOOTBALL]);
    expect(await requestsOf('sports-groups/')).toHaveLength(before);
    expect(await firstValueFrom(service.getSingleData(LEAGUE))).toMatchObject({ parentId: BRAZIL });
    await expect(firstValueFrom(service.getSingleData(42))).rejects.toContain('404');

    const types = TestBed.inject(PrimaryMarketTypesService);
    const tennis = (await firstValueFrom(service.getTreeData())).find(({ id }) => id === TENNIS);
    const [type] = tennis?.primaryMarketTypes ?? [];
    expect(await firstValueFrom(types.getPrimaryMarketType(type?.id ?? 0))).toEqual(type);
  });

  it('follows the counts, and completes groups that the socket tells of', async () => {
    const groups = await firstValueFrom(service.sportsGroupsSubscription([ROOT]));
    const football = groups.find(({ id }) => id === FOOTBALL) as SportsGroup;
    // Copied as numbers beforehand, because the service changes the counts in this very record, as
    // the check on `football` below shows.
    const { live, prematch } = football.count;
    service.subscribeChannel('sportsGroups', ROOT);
    await vi.waitFor(async () =>
      expect(await control(sandbox, 'GET', 'sockets')).toMatchObject([{ subscriptions: ['sportsGroups_1'] }]),
    );
    const matches = await control<MatchJson[]>(sandbox, 'GET', 'matches');
    const close = async (isWanted: (match: MatchJson) => boolean) =>
      control(sandbox, 'PATCH', `matches/${matches.find(isWanted)?.match_id}`, { status: 'closed' });

    // The sandbox numbers this sport 1 in its matches, while the service knows the group as 5.
    await close(({ state, sports_groups_ids: [sport] }) => sport === 1 && state.is_live);
    await close(({ state, sports_groups_ids: [sport] }) => sport === 1 && state.is_pre);
    await vi.waitFor(() => expect(football.count).toEqual({ live: live - 1, prematch: prematch - 1 }));
    expect(football).toMatchObject({ liveChange: true, prematchChange: true });

    // With football gone from the list, the next count concerns a group the service lacks; it has
    // to return at the end with its name, not just its numbers.
    service.sportsGroups.next(groups.filter((group) => group !== football));
    await close(({ state, sports_groups_ids: [sport] }) => sport === 1 && state.is_live && state.markets_count > 0);
    await vi.waitFor(() => expect(service.sportsGroups.value.at(-1)).toMatchObject({ id: FOOTBALL, name: 'Futebol' }));
  });
});

it('asks for the tree until it has come', () => {
  const service = start(classic, provideHttpClientTesting());
  const server = TestBed.inject(HttpTestingController);
  // `expectOne` throws unless exactly one such request is open, and takes it off the open ones, so
  // the second call below can only find a new request.
  const request = () => server.expectOne(({ url }) => url.endsWith('/sports-groups/tree/'));
  const trees: (readonly SportsGroup[])[] = [];
  service.getTreeData().subscribe((tree) => trees.push(tree));
  request().error(new ProgressEvent('offline'));
  // The retry hangs on this event: the new request must be there at once, and the failed one has
  // put nothing into `trees`.
  window.dispatchEvent(new Event('online'));
  request().flush([{ id: FOOTBALL }]);
  expect(trees).toMatchObject([[{ id: FOOTBALL }]]);
});

it('has nothing to tell in the second generation', async () => {
  const service = start(phoneBrowser);
  // Taken before the calls, since the shared sandbox has logged earlier tests; an equal count at
  // the end shows that none of the calls reached the server.
  const requests = await requestsOf('sports-groups/');
  expect(await service.getData([ROOT])).toEqual([]);
  expect(await firstValueFrom(service.getSingleData(FOOTBALL), { defaultValue: null })).toBeNull();
  expect(await firstValueFrom(service.sportsGroupsSubscription(), { defaultValue: null })).toBeNull();
  expect(await firstValueFrom(service.getFlattenedData())).toEqual([]);
  expect(await requestsOf('sports-groups/')).toHaveLength(requests.length);
});
