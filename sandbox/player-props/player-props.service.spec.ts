/*
 * Checks the provider of player bets over HTTP: its schedule, its session token and the queries
 * that it refuses. Seed and clock are fixed, so that each test starts from the same matches. Every
 * test has a sandbox of its own, which keeps a replaced schedule or a login from reaching the next
 * one.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';
import { ScheduledEvent } from './schedule';

let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18) });
  browser = new Browser(sandbox.address);
});

afterEach(() => sandbox.stop());

const status = async (path: string) => (await browser.ask(`/op/player-props/${path}`)).status;

it('lists the matches of the league that it covers, until a test brings other ones', async () => {
  const schedule = () => browser.json<{ data: ScheduledEvent[] }>('/op/player-props/api/schedule?sb=k&language=pt');
  const { data } = await schedule();
  expect(data.length).toBeGreaterThan(5);
  expect(new Set(data.map(({ leagueId }) => leagueId))).toEqual(new Set([123]));

  await browser.control('PUT', 'player-props', []);
  expect(await schedule()).toEqual({ data: [] });
});

it('knows its players by the token of their session', async () => {
  const query = 'cross-game-widgets?sb=k&language=pt&leagueId=123';
  // Without a session no token is expected, so leaving it out passes and any token fails. After
  // the login it is the other way round.
  expect([await status(query), await status(`${query}&jwtToken=x`)]).toEqual([200, 400]);
  await browser.control('POST', 'session', { login: 'marina' });
  const session = await browser.json<{ jwtToken: string }>('/op/wallet/games/dst-get-session-info/');
  expect(session).toMatchObject({ brand: 'korvanocom', language: 'pt', currency: 'BRL' });
  expect([await status(query), await status(`${query}&jwtToken=${session.jwtToken}`)]).toEqual([400, 200]);
});

// The first lacks the language, the second the brand, the third the league.
it.each(['api/schedule?sb=k', 'api/schedule?language=pt', 'cross-game-widgets?sb=k&language=pt'])(
  'refuses %s',
  async (path) => expect(await status(path)).toBe(400),
);
