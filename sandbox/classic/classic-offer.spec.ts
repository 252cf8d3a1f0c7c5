/*
 * Starts one sandbox for the whole suite and asks its first-generation offer over HTTP, with a
 * browser that is given the API headers. The tests share that sandbox and change nothing in it, so
 * none depends on another having run. What they expect, such as market 7001001 or live matches in
 * three sports, rests on the world that the seed and the start time give.
 */
import type { Match } from '@modules/shared/models/match';
import type { SportsGroup } from '@modules/shared/models/sports-group';
import { Sandbox, startSandbox } from '../start-sandbox';
import { API_HEADERS, Browser } from '../testing/browser';

const offer = '/op/classic/_api/v1/offer';
let sandbox: Sandbox;
let browser: Browser;

beforeAll(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Port 0 lets the system choose a free port, so the browser has to take its address from the
  // running sandbox. Months count from zero in Date.UTC, so 2 is March.
  sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) });
  browser = new Browser(sandbox.address, API_HEADERS);
});

afterAll(() => sandbox.stop());

describe('the offer of the first generation', () => {
  it('has top lists, the best first', async () => {
    const [live, coming] = await Promise.all(
      ['live', 'pre'].map((name) => browser.json<Match[]>(`${offer}/matches/top/${name}/?limit=5&lang=pt`)),
    );
    expect([live, coming].map((list) => list?.map(({ isLive }) => isLive))).toEqual([
      Array(5).fill(true),
      Array(5).fill(false),
    ]);
    // The inner map makes a new array, so sorting it leaves the answer itself in the order in
    // which it came.
    expect(live?.map(({ rank }) => rank)).toEqual(live?.map(({ rank }) => Number(rank)).sort((a, b) => b - a));
  });

  it('counts the same live matches in its tree as in its lists', async () => {
    const tree = await browser.json<SportsGroup[]>(`${offer}/sports-groups/tree/`);
    const live = await browser.json<Match[]>(`${offer}/matches/?is_live=true&sports_groups_ids=1`);
    // A live match counts once in its sport, once in its region and once in its league, so the
    // sums of the first and the third level must both equal the length of the list.
    const leagues = tree.flatMap(({ children = [] }) => children).flatMap(({ children = [] }) => children);
    const sum = (groups: readonly SportsGroup[]) => groups.reduce((total, { count }) => total + count.live, 0);
    expect([sum(tree), sum(leagues)]).toEqual([live.length, live.length]);
  });

  it('tells what a scoreboard needs, by the sport', async () => {
    const live = await browser.json<Match[]>(`${offer}/matches/?is_live=true&sports_groups_ids=1`);
    const statsOf = (sport: string) => live.find(({ group }) => group?.label === sport)?.stats;
    const pair = { home: expect.any(Number), away: expect.any(Number) };
    expect(statsOf('football')).toMatchObject({
      sportKind: 1,
      score: pair,
      set1Score: pair,
      yellowcardScore: pair,
      redcardScore: pair,
      cornerScore: pair,
    });
    expect(statsOf('tennis')).toMatchObject({ gameScore: { home: expect.any(String) }, set1Score: pair, setCount: 3 });
    expect(statsOf('basketball')).toMatchObject({ sportKind: 3, setCount: 4, periodScore: pair });
  });

  it('names the page of an outside stream, and has pictures of its own for other matches', async () => {
    const matches = await browser.json<Match[]>(`${offer}/matches/?sports_groups_ids=1`);
    const framed = matches.filter(({ streamUrl }) => streamUrl);
    // Equal sets need at least one framed match with Twitch and one without, so a world that lacks
    // either kind fails here.
    expect(new Set(framed.map(({ hasTwitch }) => hasTwitch))).toEqual(new Set([true, false]));
    expect(framed.filter(({ tvStreamExist }) => tvStreamExist)).toEqual([]);
    expect((await fetch(framed[0]?.streamUrl ?? '')).status).toBe(200);
    expect(matches.some(({ tvStreamExist }) => tvStreamExist)).toBe(true);
  });

  it.each([
    ['a missing device', 400, 'matches/', { device: '' }],
    ['missing language headers', 400, 'matches/', { 'content-language': '' }],
    ['an unknown key', 400, 'matches/?is_pre=true'],
    ['an unknown match', 404, 'matches/full/1'],
    ['an unknown market', 404, 'markets/7001999'],
    ['an unknown group', 404, 'sports-groups/42'],
    ['the root as a group', 404, 'sports-groups/1'],
  ] as [string, number, string, Record<string, string>?][])('refuses %s', async (_, status, path, headers = {}) => {
    expect((await browser.ask(`${offer}/${path}`, { headers })).status).toBe(status);
  });

  it('leaves unknown ids out of lists', async () => {
    // The list route drops an id that it can't find, while the same market number asked for alone
    // gets a 404.
    const markets = await browser.json<{ id: number }[]>(`${offer}/markets/?markets_list_ids=7001001,42,7001999`);
    expect(markets.map(({ id }) => id)).toEqual([7001001]);
  });
});
