/*
 * Tests the offer's routes through HTTP requests to one sandbox, started before the tests and
 * stopped after them. The helpers put the offer's path before an address, and ask names the
 * language as well. Seed and moment are fixed, so that exact numbers can be expected of the
 * generated world. The tests share that world and one browser: what one of them changes, such as a
 * market it closes or a session it begins, can still be there for the next, so mind their order.
 */
import {
  MarketJson,
  MatchJson,
  MatchesPackageJson,
  RecommendationJson,
  SportsGroupJson,
} from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

/**
 * Months count from 0, so this is 6 March 2027, 18:07 UTC.
 */
const now = Date.UTC(2027, 2, 6, 18, 7);
const language = { 'accept-language': 'pt,pt;q=0.5', 'content-language': 'pt' };
let sandbox: Sandbox;
let browser: Browser;

beforeAll(async () => {
  // The check in asks warns of what it refuses; this keeps the refused cases below out of the
  // output.
  vi.spyOn(console, 'warn').mockReturnValue();
  // Port 0 lets the system choose a free one, so the address has to come from the sandbox.
  sandbox = await startSandbox({ port: 0, seed: 1, now });
  browser = new Browser(sandbox.address, { device: 'mobile', ...language });
});

afterAll(() => sandbox.stop());

/**
 * Joins the language with "&" if the path has a query already, otherwise with "?":
 * "sports-groups/507" becomes "sports-groups/507?lang=pt".
 */
const ask = <T>(path: string): Promise<T> => browser.json(`/op/offer/${path}${path.includes('?') ? '&' : '?'}lang=pt`);
/**
 * Adds no language, so a case can leave it out, or name it where it is forbidden.
 */
const status = async (path: string, headers: Record<string, string> = {}): Promise<number> =>
  (await browser.ask(`/op/offer/${path}`, { headers })).status;
const matches = (query: string): Promise<MatchJson[]> => ask(`matches/?${query}`);

describe('the offer over HTTP', () => {
  it('finds matches by everything that a list can ask for', async () => {
    const live = await matches('is_live=true');
    const league = await matches('is_pre=true&sports_groups_ids=507');
    const withTv = await matches('is_pre=true&sports_groups_ids=507&tv_stream_booked=true');
    // 86,400,000 milliseconds are one day, so the range ends 24 hours after the world's first
    // moment.
    const soon = await matches(`is_pre=true&date_to=${new Date(now + 86_400_000).toISOString()}&limit=5`);
    // Sorted as texts, since asks refuses ids in another order. "bc:1" names no match and drops
    // out, which is why two matches are expected for three ids.
    const ids = [live[0]?.match_id, league[0]?.match_id, 'bc:1'].sort().join(',');

    expect(live).toHaveLength(40);
    expect(league.map(({ sports_groups_ids }) => sports_groups_ids[2])).toEqual(Array(league.length).fill(507));
    // ISO dates sort as texts in the order of time. The second map gives an array of its own, so
    // the sort leaves the compared one alone.
    expect(league.map(({ date }) => date)).toEqual(league.map(({ date }) => date).sort());
    expect(withTv.length).toBeGreaterThan(0);
    // Strictly fewer than the league has: a filter that let everything through would fail here.
    expect(withTv.length).toBeLessThan(league.length);
    expect(soon).toHaveLength(5);
    expect(await matches(`matches_ids=${ids}`)).toHaveLength(2);
    // This route adds is_pre itself and orders by date, so it has to give the first three of the
    // league's list.
    expect(await ask<MatchJson[]>('matches/by_date/?competition_id=507&limit=3')).toEqual(league.slice(0, 3));
  });

  it('sends whole pages: matches with the markets of their columns', async () => {
    const live = await ask<MatchesPackageJson>('matches/conference-view/');
    const football = await ask<MatchesPackageJson>('matches/conference-view/?sports_groups_ids=1');
    const top = await ask<MatchesPackageJson>('matches/conference-view/?limit=10');
    const league = await ask<MatchesPackageJson>('matches/competition-view/?sports_groups_ids=507');

    expect([live, football, top].map((page) => page.matches.length)).toEqual([40, 16, 10]);
    for (const page of [live, league, await ask<MatchesPackageJson>('matches/soon/')]) {
      const ids = page.matches.map(({ match_id }) => match_id);
      // More markets than matches means that at least one match brings several.
      expect(page.primary_column_markets.length).toBeGreaterThan(ids.length);
      expect(
        page.primary_column_markets.every((market) => ids.includes(market.match_id) && market.primary_column),
      ).toBe(true);
    }
  });

  it('pages through the calendar', async () => {
    // Goes past the helper, because this route refuses a language. One day can stand at both ends,
    // since the route stretches date_to to 23:59:59.
    const answer = await browser.ask(
      '/op/offer/matches/calendar/pagination/?date_from=2027-03-08&date_to=2027-03-08&limit=10&offset=10',
    );
    // The total follows the slash, as in "items 10-19/25".
    const [, total] = (answer.headers.get('content-range') ?? '').split('/');
    const page = (await answer.json()) as MatchJson[];

    expect(page).toHaveLength(10);
    expect(page.every(({ date }) => date.startsWith('2027-03-08'))).toBe(true);
    expect(Number(total)).toBeGreaterThan(20);
  });

  it('has the markets of a match, of several matches, and those that are named, closed ones only when asked for', async () => {
    const [first, second] = await matches('is_live=true&sports_groups_ids=1&limit=2');
    const ids = [first?.match_id, second?.match_id].sort().join(',');
    const markets = await ask<MarketJson[]>(`matches/${first?.match_id}/markets`);
    const [market] = markets;
    // The list above was fetched before this change and still has the market, so the next one has
    // to be shorter by one.
    await browser.control('PATCH', `markets/${market?.market_id}`, { status: 'closed' });

    expect(markets).toHaveLength(first?.state.markets_count ?? 0);
    expect(await ask(`matches/${first?.match_id}/markets`)).toHaveLength(markets.length - 1);
    expect(await ask(`markets/search/?markets_ids=${market?.market_id}`)).toEqual([]);
    expect(await ask(`markets/search/?hide_unavailable=false&markets_ids=${market?.market_id}`)).toHaveLength(1);
    expect(await ask(`markets/${market?.market_id}`)).toMatchObject({ state: { status: 'closed' } });
    const ofBoth = await ask<MarketJson[]>(`markets/search/?matches_ids=${ids}`);
    // Sets, because a match has several markets and only the matches they belong to are compared.
    expect(new Set(ofBoth.map(({ match_id }) => match_id))).toEqual(new Set(ids.split(',')));
    expect(await ask(`matches/statistics/?matches_ids=${ids}`)).toHaveLength(2);
    expect(await ask<MarketJson[]>(`matches/primary-markets/?matches_ids=${second?.match_id}`)).toHaveLength(1);
  });

  it('walks down the tree of sports, and through the smaller one of the bet builder', async () => {
    const groups = (path: string): Promise<SportsGroupJson[]> => ask(path);
    const sports = await groups('sports-groups/?country=BR&parent_id=null');
    const builder = await groups('betbuilder/?parent_id=null');
    const regions = await groups('sports-groups/?parent_id=1');

    expect(sports.length).toBeGreaterThan(10);
    expect(builder.map(({ name }) => name)).toEqual(['Futebol']);
    // Relies on football being the first sport in the list; the bet builder covers fewer of its
    // matches.
    expect(builder[0]?.count?.prematch).toBeLessThan(sports[0]?.count?.prematch ?? 0);
    // The regions under football add up to its own count, so no match is lost or counted twice
    // between them.
    expect(regions.reduce((sum, { count }) => sum + (count?.prematch ?? 0), 0)).toBe(sports[0]?.count?.prematch);
    // The answer keeps the order of the ids and leaves out 42, which has no group.
    expect((await groups('sports-groups/?sports_groups_ids=507,1,42')).map(({ name }) => name)).toEqual([
      'Liga do Planalto',
      'Futebol',
    ]);
    expect(await ask('sports-groups/507')).toMatchObject({ parent_id: regions[0]?.sports_group_id });
    expect(await ask<unknown[]>('sports-groups/primary-columns/?sports_groups_ids=1,4')).toHaveLength(9);
    expect(await ask<RecommendationJson[]>('recommendations/?country=BR')).toContainEqual(
      expect.objectContaining({ subject_id: 507, subcategory: '', recommendation_type: 'regular' }),
    );
  });

  it('searches sides and leagues without regard to case, accents and blanks', async () => {
    // Outer blanks, capitals and a missing accent at once; encoding keeps the blanks intact in the
    // address.
    const byClub = await ask<MatchJson[]>(`search/?q=${encodeURIComponent(' VILA ipe ')}`);
    const byLeague = await ask<MatchJson[]>('search/?q=planalto');

    expect(byClub.length).toBeGreaterThan(0);
    expect(byClub.every(({ home, away }) => [...(home ?? []), ...(away ?? [])].includes('Vila Ipê'))).toBe(true);
    expect(byLeague.length).toBeGreaterThan(byClub.length);
    expect(await ask('search/?q=xyz')).toEqual([]);
  });

  it('shows streams in their countries, most of them only to signed-in users', async () => {
    const inBrazil = { headers: { 'x-real-ip-country': 'BR' } };
    const match = (await matches('tv_stream_booked=true&sports_groups_ids=1'))[0]?.match_id;
    // Asked before the session begins, so that the same address can be compared without and with
    // it.
    const visitor = await browser.ask(`/op/offer/matches/tv-streams/${match}`, inBrazil);
    await browser.control('POST', 'session');

    expect(visitor.status).toBe(403);
    expect(await browser.json(`/op/offer/matches/tv-streams/${match}`, inBrazil)).toEqual([
      { provider: expect.any(String), urls: { hls: { url: expect.stringMatching(/^http/) } } },
    ]);
    // Another country gets an empty list, not a refusal.
    expect(
      await browser.json(`/op/offer/matches/tv-streams/${match}`, { headers: { 'x-real-ip-country': 'JP' } }),
    ).toEqual([]);
    expect(await browser.json(`/op/offer/matches/public-tv-streams/${match}`, inBrazil)).toEqual([]);
  });

  // Cases with 400 fail the check of asks; those with 404 pass it and then find no record. An
  // empty header counts as missing there. "9,10" is unsorted as text. In the long address 900 ids
  // of 9 characters and 899 commas make 8999 characters, above the limit of 8000.
  it.each([
    ['a missing device', 400, 'matches/?lang=pt', { device: '' }],
    ['a missing language', 400, 'matches/'],
    ['missing language headers', 400, 'matches/?lang=pt', { 'content-language': '' }],
    ['a language where there is none', 400, 'matches/calendar/pagination/?lang=pt'],
    ['an unknown key', 400, 'matches/?lang=pt&live=true'],
    ['unsorted ids', 400, 'matches/?lang=pt&sports_groups_ids=9,10'],
    ['a match id without its prefix', 400, 'matches/7001?lang=pt'],
    ['such an id in a list', 400, 'matches/statistics/?lang=pt&matches_ids=7001'],
    ['a long address', 400, `matches/?lang=pt&matches_ids=${Array(900).fill('bc:700001').join(',')}`],
    ['an unknown match', 404, 'matches/bc:1/markets?lang=pt'],
    ['an unknown market', 404, 'markets/bc:1001?lang=pt'],
    ['an unknown group', 404, 'sports-groups/42?lang=pt'],
  ] as [string, number, string, Record<string, string>?][])('refuses %s', async (_, code, path, headers) => {
    expect(await status(path, headers)).toBe(code);
  });
});
