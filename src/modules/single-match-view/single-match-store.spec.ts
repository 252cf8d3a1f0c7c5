/*
 * Runs SingleMatchStore against a sandbox server that is started afresh for each test. The tests
 * change a match or market on the server through `control`, then wait until the store shows the
 * change. `beforeEach` fills the shared variables and points the store at the first live match. A
 * test calls `load` before it patches anything, because changes reach the store over a socket that
 * must be subscribed first.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { classic } from '@editions/classic';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Loader } from '@modules/core/loading/loader';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { MatchJson } from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { marketNumber, selectionIdOf } from '@sandbox/world';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { provideUser } from '@testing/test-user';
import { firstValueFrom } from 'rxjs';
import { provideSingleMatch, SingleMatchStore } from './single-match-store';

const DAY = 86_400_000;

let sandbox: Sandbox;
let store: SingleMatchStore;
let matches: readonly MatchJson[];
const matchId = signal<number | undefined>(undefined);
const onGone = vi.fn();

beforeEach(async () => {
  // Months count from zero in Date.UTC, so 2 is March: the sandbox begins at 18:07 UTC on 6 March
  // 2027. Two live matches are needed because the tests switch between `numberOf(0)` and
  // `numberOf(1)`.
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7), live: 2, markets: 8 });
  TestBed.configureTestingModule({
    providers: [provideSandbox(sandbox, classic), provideRouter([]), provideUser(), provideSingleMatch()],
  });
  // The mock is shared by all tests, and the last one counts its calls exactly.
  onGone.mockReset();
  matches = (await control<MatchJson[]>(sandbox, 'GET', 'matches')).filter(({ state }) => state.is_live);
  // `numberOf` reads `matches`, so the list has to be there first.
  matchId.set(numberOf(0));
  store = TestBed.inject(SingleMatchStore);
  store.follow(matchId, { onGone, container: () => ScenicViewContainer.first });
});

afterEach(async () => {
  // Destroying the store first lets it give up its channels while the server still runs.
  TestBed.resetTestingModule();
  await sandbox.stop();
});

const numberOf = (index: number) => marketNumber(matches[index]!.match_id);
const patch = (path: string, body: object) => control(sandbox, 'PATCH', path, body);

/**
 * The tick runs pending effects, and `toObservable` passes a changed id on only through one.
 * Without it the store would never ask for the new match.
 */
async function until(test: () => void): Promise<void> {
  await vi.waitFor(() => {
    TestBed.tick();
    test();
  }, 5000);
}

/**
 * The record alone is not enough: a patch sent before the socket has subscribed to the markets
 * could be missed. The array pattern also demands exactly one open socket.
 */
async function load(): Promise<void> {
  await until(() => expect(store.match()?.id).toBe(matchId()));
  await vi.waitFor(async () =>
    expect(await control(sandbox, 'GET', 'sockets')).toMatchObject([
      { subscriptions: expect.arrayContaining([`markets_${matchId()}`]) },
    ]),
  );
}

it('draws groups anew when their markets change, but not for odds', async () => {
  await load();
  const groups = store.marketsGroups();
  const [first, ...others] = groups;
  const [market] = first!.markets;
  // A market's path is the match id followed by the last three digits of the market's own id: one
  // ending in 007 adds "007".
  const path = `markets/${matches[0]!.match_id}${String(market!.id).slice(-3)}`;
  const match = store.match();

  await patch(`selections/${selectionIdOf(Number(market!.selections[0]!.id))}`, { decimal: 77 });
  const latest = () => TestBed.inject(MatchesService).markets.value.find(({ id }) => id === market!.id);
  // Waiting for the new odds in the service first gives the next check its meaning, since the
  // groups would also be unchanged before the news came.
  await until(() => expect(latest()?.selections[0]!.rate.decimal).toBe(77));
  expect(store.marketsGroups().every((group, index) => group === groups[index])).toBe(true);

  await patch(path, { status: 'suspended' });
  await until(() => expect(store.marketsGroups()[0]?.markets[0]).toMatchObject({ id: market!.id, isSuspended: true }));
  // The market held from before is untouched, so the store replaced the object instead of changing
  // it.
  expect(market!.isSuspended).toBe(false);
  expect(
    store
      .marketsGroups()
      .slice(1)
      .every((group, index) => group === others[index]),
  ).toBe(true);

  await patch(`matches/${matches[0]!.match_id}`, { score: { home: 4, away: 2 } });
  await until(() => expect(store.match()?.stats?.score).toEqual({ home: 4, away: 2 }));
  expect(store.match()).not.toBe(match);
  await patch(`matches/${matches[0]!.match_id}`, { status: 'closed' });
  await until(() => expect(store.marketsGroups()).toEqual([]));
});

it('shows the chosen tab until another match comes, and tells whose markets can be pinned', async () => {
  const labels$ = TestBed.inject(FavouriteMarketsService).firstContainerAllMarketLabelsChange$;
  await load();
  TestBed.tick();
  const all = labels$.value.length;
  const { id } = store.marketsGroups()[1]!.group;
  store.chooseGroup(id);
  TestBed.tick();
  expect(store.shownGroups().map(({ group }) => group.id)).toEqual([id]);
  expect([labels$.value.length > 0, labels$.value.length < all]).toEqual([true, true]);

  matchId.set(numberOf(1));
  // No tick is needed: the store still holds the former record, but its id no longer equals the
  // one asked for.
  expect(store.match()).toBeUndefined();
  await load();
  expect(store.chosenGroup()).toBeUndefined();
  expect(store.shownGroups()).toBe(store.marketsGroups());
});

it('leaves a match that is unknown or long over; what only failed can be tried again', async () => {
  const loader = TestBed.inject(Loader);
  await load();
  await control(sandbox, 'POST', 'answers', { address: '/op/classic/_api/v1/offer/matches/full/', status: 500 });
  matchId.set(numberOf(1));
  // A check that passes at once, used for its single tick, which sends the new id to the loader.
  await until(() => void 0);
  await vi.waitFor(async () => expect(await firstValueFrom(loader.failed$)).toBe(true));
  // Only a 404 or an outdated record counts as gone; a 500 is passed on to the loader.
  expect([store.isGone(), onGone.mock.calls.length]).toEqual([false, 0]);
  loader.retry();
  await load();

  matchId.set(1);
  await until(() => expect([store.isGone(), onGone.mock.calls.length]).toEqual([true, 1]));
  // Exactly seven days is enough, as the store compares with >=.
  await patch(`matches/${matches[0]!.match_id}`, { date: new Date(Date.now() - 7 * DAY) });
  matchId.set(numberOf(0));
  // The store remembers the id that was gone, here 1, so another id clears the state by itself.
  expect(store.isGone()).toBe(false);
  await until(() => expect([store.isGone(), onGone.mock.calls.length]).toEqual([true, 2]));
});
