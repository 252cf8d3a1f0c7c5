import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatchJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Observable, of } from 'rxjs';
import { MatchesApiProvider } from './matches-api-provider.service';
import { RecommendationsApiProvider } from './recommendations-api-provider.service';
import { SportsGroupsApiProvider } from './sports-groups-api-provider.service';

const authorization: Pick<AuthorizationService, 'getRequestWithCountry' | 'getUserCountryIP'> = {
  getRequestWithCountry: (options, send) => send({ ...options, params: { ...options.params, country: 'BR' } }),
  getUserCountryIP: () => of('BR'),
};

let server: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthorizationService, useValue: authorization },
    ],
  });
  server = TestBed.inject(HttpTestingController);
});
afterEach(() => server.verify());

/** The next request for the path, whose query holds the given text. */
function request(path: string, queryPart = ''): TestRequest {
  return server.expectOne(({ url, params }) => url.endsWith(`/${path}`) && params.toString().includes(queryPart));
}

function fail(request: TestRequest): void {
  request.flush('', { status: 503, statusText: 'Service Unavailable' });
}

function ask<T>(stream: Observable<T>): T[] {
  const values: T[] = [];
  stream.subscribe({ next: (value) => values.push(value), error: () => undefined });
  return values;
}

const group = (id: number, parentId: number | null = null): SportsGroupJson => ({
  sports_group_id: id,
  parent_id: parentId,
  name: `Grupo ${id}`,
});

const match = (id: string, sports_groups_ids: number[], isPre = true): MatchJson => ({
  match_id: id,
  date: '2026-12-24T18:00:00Z',
  sports_groups_ids,
  state: { status: 'open', is_live: !isPre, is_pre: isPre, is_stale: false, markets_count: 1 },
});

describe('SportsGroupsApiProvider', () => {
  it('keeps groups for each order of their ids', () => {
    const provider = TestBed.inject(SportsGroupsApiProvider);
    const ids = (...list: number[]) =>
      ask(provider.getSportsGroupsByIds(list)).map((groups) => groups.map(({ id }) => id));

    ids(5, 3, 5, 0);
    request('sports-groups/', 'sports_groups_ids=5,3&').flush([group(5), group(3)]);
    expect(ids(5, 3, 5)).toEqual([[5, 3]]);
    ids(3, 5);
    request('sports-groups/', 'sports_groups_ids=3,5&').flush([]);
  });

  it('answers a failure with an empty list and keeps nothing of it', () => {
    const provider = TestBed.inject(SportsGroupsApiProvider);

    const failed = ask(provider.getSportsGroupsByIds([5]));
    fail(request('sports-groups/'));
    expect(failed).toEqual([[]]);
    const next = ask(provider.getSportsGroupsByIds([5]));
    request('sports-groups/').flush([group(5)]);
    expect(next[0]).toHaveLength(1);
  });

  it('names the top level by a word, and a parent by its id', () => {
    const provider = TestBed.inject(SportsGroupsApiProvider);
    ask(provider.getSportsGroupsByParentId());
    request('sports-groups/', 'parent_id=null').flush([]);
    ask(provider.getSportsGroupsByParentId(0));
    request('sports-groups/', 'parent_id=0').flush([]);
  });
});

describe('MatchesApiProvider', () => {
  it('completes matches with their groups and asks for each group once', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const provider = TestBed.inject(MatchesApiProvider);
    const first = ask(provider.getMatches({ isLive: true }));
    request('matches/').flush([match('bc:1', [1, 62, 908]), match('bc:2', [1, 62, 909]), null]);
    request('sports-groups/', '1,62,908,909').flush([group(1), group(62, 1), group(908, 62)]);
    expect(first[0]!.map(({ region, league }) => [region.name, league.id, league.name])).toEqual([
      ['Grupo 62', 908, 'Grupo 908'],
      ['Grupo 62', 909, ''],
    ]);
    expect(log).toHaveBeenCalledOnce();

    const second = ask(provider.getMatch('bc:1'));
    request('matches/bc:1').flush(match('bc:1', [1, 62, 908]));
    expect(second[0]!.league.name).toBe('Grupo 908');
    const third = ask(provider.getMatch('bc:3'));
    request('matches/bc:3').flush(match('bc:3', []));
    expect(third).toHaveLength(1);
  });

  it('asks in portions for more matches than an address can name', async () => {
    const ids = Array.from({ length: 600 }, (_, index) => `bc:${7000 + index}`);
    const matches = ask(TestBed.inject(MatchesApiProvider).getMatches({ matchesIds: ids }));
    const portions = server.match(({ url }) => url.endsWith('/matches/'));
    for (const portion of portions) {
      const asked = portion.request.params.get('matches_ids')!;
      expect(asked.length).toBeLessThan(5000);
      portion.flush(asked.split(',').map((id) => match(id, [])));
    }
    await vi.waitFor(() => expect(matches[0]?.map(({ id }) => id)).toEqual(ids));
  });

  it('sorts coming matches by provider; a failed league has none, unless all have failed', () => {
    const provider = TestBed.inject(MatchesApiProvider);
    const matches = ask(provider.getMatchesPreForLeaguesWithBgFix([9, 10]));
    request('by_date/', 'competition_id=9').flush(
      ['m:1', 'bg:2', 'bc:3', 'x:5'].map((id) => match(id, [])).concat(match('bc:4', [], false)),
    );
    fail(request('by_date/', 'competition_id=10'));
    expect(matches[0]!.map(({ id }) => id)).toEqual(['bc:3', 'bg:2', 'm:1']);

    const none = ask(provider.getMatchesPreForLeaguesWithBgFix([9, 10]));
    fail(request('by_date/', 'competition_id=9'));
    fail(request('by_date/', 'competition_id=10'));
    expect(none).toEqual([]);
  });

  it('joins the packages of several leagues in the order of their ids', () => {
    const provider = TestBed.inject(MatchesApiProvider);
    const packages = ask(provider.getPrematchesView([9, 10]));
    request('competition-view/', 'ids=9').flush({ matches: [match('bc:9', [])], primary_column_markets: [] });
    request('competition-view/', 'ids=10').flush({ matches: [match('bc:10', [])], primary_column_markets: [] });
    expect(packages[0]!.matches.map(({ id }) => id)).toEqual(['bc:10', 'bc:9']);
    expect(ask(provider.getPrematchesView([]))).toEqual([{ matches: [], markets: [], marketsDesc: [] }]);
  });

  it('does not let an id leave its segment of the path', () => {
    ask(TestBed.inject(MatchesApiProvider).getMatch('bc:1/../markets?a#b'));
    request('matches/bc:1%2F..%2Fmarkets%3Fa%23b').flush(match('bc:1', []));
  });
});

it('asks anew for what is recommended once an hour has passed', () => {
  vi.useFakeTimers();
  const provider = TestBed.inject(RecommendationsApiProvider);
  ask(provider.getRecommendations());
  request('recommendations/').flush([]);
  vi.advanceTimersByTime(3_599_000);
  expect(ask(provider.getRecommendations())).toEqual([[]]);
  vi.advanceTimersByTime(1000);
  ask(provider.getRecommendations());
  request('recommendations/').flush([]);
  vi.useRealTimers();
});
