/*
 * Checks the controls with which tests shape the sandbox's world: starting it anew, moving its
 * clock, and patching matches, markets, selections and sports groups. Each test gets its own
 * running sandbox and a browser bound to its address. A test typically orders a world, picks a
 * record from the list of matches, patches it by id and reads it back over HTTP, so routes and
 * world are tested together.
 */
import { MatchJson, MatchStatisticsJson, MarketJson } from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

type WholeMatch = MatchJson & { statistics: MatchStatisticsJson | null; markets: MarketJson[] };

/**
 * Months count from zero, so 4 is May. The fixed moment lets the clock test expect an exact
 * number.
 */
const now = Date.UTC(2026, 4, 16, 19);
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  // Port 0 lets the system choose a free port, so the address is known only after the start, and
  // the browser has to be made second.
  sandbox = await startSandbox({ port: 0, seed: 3, now });
  browser = new Browser(sandbox.address);
});

afterEach(() => sandbox.stop());

const matches = (): Promise<WholeMatch[]> => browser.json('/sandbox/matches');

it('begins the world that a test asks for, and forgets what was ordered and counted', async () => {
  await browser.control('POST', 'answers', { address: '/br/', status: 500 });
  await browser.ask('/op/remote-config');
  await browser.control('POST', 'world', { seed: 5, now, live: 2, markets: 4 });

  expect((await matches()).filter(({ state }) => state.is_live).map(({ markets }) => markets.length)).toEqual([4, 4]);
  // The new world wiped the earlier request for the remote config. Reading the matches just above
  // isn't counted either, or this would not be 0.
  expect(await browser.json('/sandbox/requests')).toMatchObject({ count: 0 });
  expect((await browser.ask('/br/')).status).not.toBe(500);
});

it('moves the clock on', async () => {
  const answer = await browser.control('POST', 'time', { seconds: 90 });

  // The step is given in seconds but the clock runs in milliseconds: 90 seconds add 90,000.
  expect(await answer.json()).toEqual({ now: now + 90_000 });
});

it('changes a match, a market and a selection', async () => {
  await browser.control('POST', 'world', { now, live: 1, markets: 3 });
  const [match] = (await matches()).filter(({ state }) => state.is_live);
  const id = match?.match_id ?? '';
  const [first, second] = match?.markets ?? [];
  await browser.control('PATCH', `matches/${id}`, { score: { home: 3, away: 1 } });
  await browser.control('PATCH', `markets/${first?.market_id}`, { status: 'suspended' });
  await browser.control('PATCH', `selections/${second?.selections?.[0]?.selection_id}`, { decimal: 7.5 });

  const changed = await browser.json<WholeMatch>(`/sandbox/matches/${id}`);
  expect(changed.statistics?.total_score).toEqual({ home: 3, away: 1 });
  expect(changed.markets[0]?.state.status).toBe('suspended');
  expect(changed.markets[1]?.selections?.[0]?.rate?.decimal).toBe(7.5);
});

it('has matches with 1,000 markets in a dozen groups, and what is around a match can change', async () => {
  await browser.control('POST', 'world', { now, live: 1, markets: 1000 });
  const [match] = (await matches()).filter(({ state }) => state.is_live);
  const { match_id: id = '', markets = [] } = match ?? {};
  // Markets are patched by their id alone, without naming the match, so no two may share one.
  expect(new Set(markets.map(({ market_id }) => market_id)).size).toBe(1000);
  expect(new Set(markets.map((market) => market.markets_group?.markets_group_id)).size).toBeGreaterThanOrEqual(12);

  const streams = { enabled: true, countries: ['BR'], stream_provider: 'twitch' };
  const patch = { date: '2027-03-01T18:00:00Z', info: 'Campo neutro', streams, integrations: { abios_enabled: true } };
  await browser.control('PATCH', `matches/${id}`, patch);
  // The patch names one integration, and the others must survive it, hence the spread of the
  // earlier values below.
  expect(await browser.json<WholeMatch>(`/sandbox/matches/${id}`)).toMatchObject({
    ...patch,
    integrations: { ...match?.integrations, abios_enabled: true },
  });
});

it('moves a line under its id, leaves selections out and fixes the stake, until told otherwise', async () => {
  const totals = (await matches())
    .flatMap(({ markets }) => markets)
    .find(({ label, state }) => label === 'total-goals' && state.status === 'open') as MarketJson;
  const { market_id: id, selections = [] } = totals;
  const [over, under] = selections.map((selection) => selection.selection_id);
  // Reads the market afresh under its old id; had the new line changed that id, this would find
  // nothing and the expectations would fail.
  const market = async () =>
    (await browser.json<WholeMatch>(`/sandbox/matches/${totals.match_id}`)).markets.find((one) => one.market_id === id);

  await browser.control('PATCH', `markets/${id}`, { line: 7.5, fixed_stake: 20 });
  await browser.control('PATCH', `selections/${over}`, { missing: true });
  // An array must match in length too, so the single entry proves that the other selection is left
  // out. The remaining one is renamed after the new line but keeps its order of 2.
  expect(await market()).toMatchObject({
    line: 7.5,
    fixed_stake: 20,
    selections: [{ selection_id: under, name: 'Menos de 7.5', order: 2 }],
  });
  await browser.control('PATCH', `selections/${over}`, { missing: false });
  expect((await market())?.selections?.map(({ name }) => name)).toEqual(['Mais de 7.5', 'Menos de 7.5']);
});

it('changes a sport, a region or a league', async () => {
  const change = { name: 'Futebol de praia', count: { prematch: 3 } };
  expect(await (await browser.control('PATCH', 'sports-groups/1', change)).json()).toMatchObject({
    groups: [{ sports_group_id: 1, label: 'football', ...change }],
  });
});

it.each(['matches', 'markets', 'selections', 'sports-groups'])('has no %s of an unknown id', async (records) => {
  // The same body serves all four routes, as the lookup fails before its fields matter. For sports
  // groups the id is made a number first, and "m:0" becomes NaN, which matches no group.
  expect((await browser.control('PATCH', `${records}/m:0`, { status: 'closed' })).status).toBe(404);
});
