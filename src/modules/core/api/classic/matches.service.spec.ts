/*
 * Drives the match service against a sandbox started afresh for each test, so answers and socket
 * messages come from a running server. The socket tests load matches first, wait in `follow` until
 * the server knows the subscription, then change the server's world with `patch` or `control` and
 * wait for what the service emits. That order matters, since a change made before the subscription
 * could pass untold. Intervals run on a faked clock, so updates that come in batches need it
 * moved.
 */
import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { MatchJson } from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { marketNumber, selectionIdOf } from '@sandbox/world';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { firstValueFrom } from 'rxjs';
import { MarketUpdate } from './followed-markets';
import { MatchUpdate } from './followed-matches';
import { MatchesService } from './matches.service';

const FOOTBALL = 5;
const BATCH_TIME = 3000;

let sandbox: Sandbox;
let service: MatchesService;

beforeEach(async () => {
  // Port 0 lets the system pick a free one. Months count from zero, so the world stands at 6 March
  // 2027, 18:07 UTC; the first test leans on that date and on the three live matches.
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7), live: 3, markets: 8 });
  // Only intervals are faked, and before the service exists, so that those it starts obey the
  // test. `setTimeout` stays real, which lets network traffic go on.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  TestBed.configureTestingModule({ providers: [provideSandbox(sandbox, classic)] });
  service = TestBed.inject(MatchesService);
});

afterEach(async () => {
  TestBed.resetTestingModule();
  vi.useRealTimers();
  await sandbox.stop();
});

const patch = (path: string, body: object) => control(sandbox, 'PATCH', path, body);

/** Waits until the server knows of the subscription. */
async function follow(...[channel, parameter, options]: Parameters<MatchesService['subscribeChannel']>): Promise<void> {
  // `toMatchObject` compares the length of an array too, so exactly one socket must be open, with
  // for example `matches_5` among its subscriptions and none refused.
  service.subscribeChannel(channel, parameter, options);
  await vi.waitFor(async () =>
    expect(await control(sandbox, 'GET', 'sockets')).toMatchObject([
      { subscriptions: expect.arrayContaining([`${channel}_${parameter}`]), refused: [] },
    ]),
  );
}

it('asks for lists, single matches and their streams', async () => {
  const live = await service.getMatches([FOOTBALL], true);
  const tomorrow = '2027-03-07T18:00:00Z';
  const coming = await service.getMatches([], false, '', tomorrow, true);
  expect(live).toHaveLength(3);
  expect(live[0]).toMatchObject({ isLive: true, isPre: false, isVisible: true, group: { label: 'football' } });
  expect(coming.length).toBeGreaterThan(0);
  // Dates are compared as texts, which gives the order of time as long as both have the same ISO
  // form and zone.
  expect(coming.every(({ isPre, tvStreamExist, date }) => isPre && tvStreamExist && date <= tomorrow)).toBe(true);

  const [match] = live as [Match];
  expect((await service.getMatch(match.id))?.markets).toHaveLength(match.marketsCount);
  // Id 0 is falsy, so `getMatch` answers without a request, while id 1 below is asked for and the
  // server's 404 comes back as a rejection.
  expect(await service.getMatch(0)).toBeUndefined();
  expect(await service.getMatchById(match.id)).toMatchObject({ participants: match.participants });
  await expect(service.getMatchById(1)).rejects.toContain('404');

  const streams = await Promise.all(coming.slice(0, 20).map(({ id }) => firstValueFrom(service.getMatchStream(id))));
  expect(streams).toContainEqual({ streamUrl: expect.stringMatching(/^http.*m3u8$/), provider: 'bc' });
  expect(sandbox.unknownRequests).toEqual([]);
});

it('asks early for a list that is still to be built, which takes the answer once', async () => {
  const ask = () => firstValueFrom(service.requestTopMatches(2, true));
  const count = () => control(sandbox, 'GET', 'requests?address=/op/classic/_api/v1/offer/matches/top/live/');
  // Both ways of asking use the key `live2`: the first `ask` takes the early answer and the count
  // stays at 1, the second finds none left and raises it to 2.
  service.requestTopLiveEarly(2);
  await vi.waitFor(async () => expect(await count()).toMatchObject({ count: 1 }));
  expect(await ask()).toHaveLength(2);
  expect(await count()).toMatchObject({ count: 1 });
  expect(await ask()).toHaveLength(2);
  expect(await count()).toMatchObject({ count: 2 });
});

it('keeps a list as the socket tells: odds, columns, new matches and ended ones', async () => {
  const updates: MatchUpdate[] = [];
  service.matchUpdater.subscribe((update) => updates.push(update));
  // Hands out the oldest update and removes it. While the queue is empty, `expect.fail` throws and
  // `waitFor` tries again.
  const nextUpdate = () => vi.waitFor(() => updates.shift() ?? expect.fail('Nothing was told.'));

  // Has to name the channel followed below, since the kept list is tied to its channels by this
  // key.
  const key = `matches_${FOOTBALL}`;
  const [match] = (await firstValueFrom(service.matchesSubscription([FOOTBALL], true, '', '', key))) as [Match];
  const latest = () => firstValueFrom(service.getMatchSubject(match.id));
  await follow('matches', FOOTBALL);
  const market = match.primaryMarkets?.[0] as Market;
  const worldMarket = `markets/${await worldId(match)}${String(market.id).slice(-3)}`;

  await patch(`selections/${selectionIdOf(Number(market.selections[0]?.id))}`, { decimal: 77 });
  expect(await nextUpdate()).toMatchObject({ action: 'update', match: { id: match.id } });
  expect((await latest()).primaryMarkets?.[0]?.selections[0]?.rate).toMatchObject({ decimal: 77, isIncreased: true });

  const columns = match.primaryMarkets?.length ?? 0;
  await patch(worldMarket, { status: 'closed' });
  await nextUpdate();
  expect((await latest()).primaryMarkets).toHaveLength(columns - 1);
  // Reopening brings two updates: the first is taken and dropped here, and the one that says the
  // columns changed is awaited after the faked clock has moved.
  await patch(worldMarket, { status: 'open' });
  await nextUpdate();
  vi.advanceTimersByTime(BATCH_TIME);
  expect(await nextUpdate()).toMatchObject({ action: 'update', primaryMarketsChanged: true, match: { id: match.id } });
  expect((await latest()).primaryMarkets).toHaveLength(columns);

  await control(sandbox, 'POST', 'matches', {});
  expect(await nextUpdate()).toMatchObject({ action: 'add', match: { group: { label: 'football' } } });

  await patch(`matches/${await worldId(match)}`, { status: 'closed' });
  await nextUpdate();
  expect(await latest()).toMatchObject({ isLive: false, isPre: false, isVisible: false });
});

it('keeps the markets of open matches and of the betslip, each until nobody follows them', async () => {
  const open: MarketUpdate[] = [];
  const inBetslip: MarketUpdate[] = [];
  service.marketUpdater.subscribe((update) => open.push(update));
  service.betslipMarketUpdater.subscribe((update) => inBetslip.push(update));
  const [first, second] = (await service.getMatches([FOOTBALL], true)) as [Match, Match];
  const [market, other] = (await firstValueFrom(service.matchSubscription(first.id))).markets as [Market, Market];
  const [chosen] = (await firstValueFrom(service.matchSubscription(second.id))).markets as [Market];
  await follow('markets', Number(first.id));
  await follow('markets', Number(second.id), { marketId: chosen.id });
  const [selection, betslipSelection] = [market.selections[0], chosen.selections[0]];
  // Makes the service forget a market it has loaded, so that the next message about it has to
  // bring it back.
  const without = (id: Market['id']) => service.markets.next(service.markets.value.filter((other) => other.id !== id));
  service.setBetslipSelectionsIds({ [String(betslipSelection?.id)]: true });

  // The second match's change goes to the betslip's stream and not to `marketUpdater`, hence one
  // update in each.
  await patch(`selections/${selectionIdOf(Number(selection?.id))}`, { decimal: 1.01 });
  await patch(`selections/${selectionIdOf(Number(betslipSelection?.id))}`, { decimal: 1.02 });
  await vi.waitFor(() => expect([open.length, inBetslip.length]).toEqual([1, 1]));
  expect(open[0]?.market).toMatchObject({ id: market.id, selections: [{ rate: { isDecreased: true } }, {}, {}] });
  expect(inBetslip[0]?.market).toMatchObject({ id: chosen.id, selections: [{ rate: { decimal: 1.02 } }, {}, {}] });

  without(other.id);
  await patch(`markets/${await worldId(first)}${String(other.id).slice(-3)}`, { status: 'suspended' });
  await vi.waitFor(() => expect(service.markets.value.at(-1)?.id).toBe(other.id));
  // The market already stands in the list again; its `add`, complete with the name, is awaited
  // after the interval.
  vi.advanceTimersByTime(BATCH_TIME);
  await vi.waitFor(() => expect(open).toHaveLength(2));
  expect(open[1]).toMatchObject({ action: 'add', visibilityChanged: true, market: { id: other.id, name: other.name } });

  without(chosen.id);
  // Emptied so that the count starts from zero: one update for the new odds, then a second after
  // the interval, which has the market's name.
  inBetslip.length = 0;
  await patch(`selections/${selectionIdOf(Number(betslipSelection?.id))}`, { decimal: 1.03 });
  await vi.waitFor(() => expect(inBetslip).toHaveLength(1));
  vi.advanceTimersByTime(BATCH_TIME);
  await vi.waitFor(() => expect(inBetslip).toHaveLength(2));
  expect(inBetslip[1]?.market).toMatchObject({ name: chosen.name, selections: [{ rate: { decimal: 1.03 } }, {}, {}] });

  // Leaving drops the markets of that match alone. The second match is left with the same
  // `marketId` it was followed with, and then nothing remains.
  service.unsubscribeChannel('markets', Number(first.id));
  expect(new Set(service.markets.value.map(({ matchId }) => matchId))).toEqual(new Set([second.id]));
  service.unsubscribeChannel('markets', Number(second.id), { marketId: chosen.id });
  expect(service.markets.value).toEqual([]);
});

/**
 * The server's own id of a match, needed in the addresses of `patch`. The service knows only the
 * number that `marketNumber` makes of it, so the server's matches are searched for the one that
 * gives the same number.
 */
async function worldId({ id }: Match): Promise<string> {
  const matches = await control<MatchJson[]>(sandbox, 'GET', 'matches');
  return matches.find((match) => marketNumber(match.match_id) === id)?.match_id ?? '';
}
