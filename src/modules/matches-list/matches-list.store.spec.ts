/*
 * Runs the store with a fake HTTP backend and a fake socket, so that a test decides what the
 * server answers and which matches are told in between. `start` lets the store follow a signal of
 * options; a test then answers the first request, changes the options or tells a match, and
 * compares the ids.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { provideEdition } from '@testing/provide-edition';
import { MatchesListOptions } from './matches-list-options';
import { MatchesListStore, provideMatchesList } from './matches-list.store';

const FOOTBALL = 5;
const LEAGUE = 7;

const match = (id: number, league = LEAGUE, fields: Partial<Match> = {}) =>
  new Match({
    ...{ id, isLive: true, isPre: false, isVisible: true, marketsCount: 1 },
    sportsGroups: [FOOTBALL, 6, league].map((group) => new SportsGroup({ id: group })),
    ...fields,
  });

function start(first: MatchesListOptions) {
  FakeWebSocket.install();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClientTesting(),
      provideEdition({ environment: { api2Enabled: false } }),
      provideMatchesList(),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(MatchesListStore);
  const options = signal(first);
  store.follow(options);
  // Gets the first request sent, as `answer` must find it pending.
  TestBed.tick();
  return {
    options,
    tell: (told: Match) => TestBed.inject(MatchesService).wsService.matchTold.next({ ...told, channel: 'matches_1' }),
    // Throws unless exactly one pending request ends in `path`, so it also checks which list was
    // asked for.
    answer: (path: string, body: object) => http.expectOne(({ url }) => url.endsWith(path)).flush(body),
    // The tick lets the store react to changed options before it is read. Undefined means that no
    // answer has come yet, an empty list that it held no matches.
    ids: () => {
      TestBed.tick();
      return store.matches()?.map(({ id }) => id);
    },
  };
}

afterEach(() => {
  // The services go first, while the stubbed globals still stand.
  TestBed.resetTestingModule();
  vi.unstubAllGlobals();
});

it('a list shows its own matches alone, also while those of new options are on their way', () => {
  const { options, answer, ids } = start({ isLive: true });
  expect(ids()).toBeUndefined();
  answer('/matches/', [match(1)]);
  expect(ids()).toEqual([1]);
  options.set({ sportsGroupsId: [LEAGUE] });
  expect(ids()).toBeUndefined();
  answer('/matches/', [match(2)]);
  expect(ids()).toEqual([2]);
});

// The told match is in groups 5, 6 and 7, so a list of league 8 doesn't take it, and `admits` can
// refuse it though no league is set.
it.each<[string, MatchesListOptions, boolean]>([
  ['all live matches', {}, true],
  ['its league', { sportsGroupsId: [LEAGUE] }, true],
  ['another league', { sportsGroupsId: [8] }, false],
  ['chosen matches', { admits: () => false }, false],
])('a live list of %s takes a match that begins: %s', async (_, options, isTaken) => {
  const { tell, answer, ids } = start({ isLive: true, ...options });
  answer('/matches/', []);
  tell(match(3));
  if (isTaken) {
    // Being told of a match is not enough: it joins with the answer to a request of its own.
    answer('/matches/3', match(3));
  }
  await vi.waitFor(() => expect(ids()).toEqual(isTaken ? [3] : []));
});

it('a list with a limit is filled again when one of its sports has no match left', async () => {
  const { tell, answer, ids } = start({ isLive: true, top: true, limit: 2 });
  const tennis = { sportsGroups: [new SportsGroup({ id: 10 })] };
  answer('/matches/top/live/', [match(1, LEAGUE, tennis), match(2)]);
  expect(ids()).toEqual([1, 2]);
  tell(match(1, LEAGUE, { isLive: false, isVisible: false }));
  // The new request comes after a pause: `answer` throws until it is there and is tried again, for
  // longer than the usual second.
  await vi.waitFor(() => answer('/matches/top/live/', [match(2), match(3)]), { timeout: 4000 });
  await vi.waitFor(() => expect(ids()).toEqual([2, 3]));
});
