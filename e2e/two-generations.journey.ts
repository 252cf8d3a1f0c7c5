/*
 * Drives the edition described by FIRST_GENERATION through its home page, search, lists and match
 * page. The journeys ask the sandbox for the matches on offer, change some of them or order a
 * failing answer, and then look for the same matches on the page. Preparation comes before the
 * step that loads the data concerned, so the page meets it on its first request. The first journey
 * also reads the sandbox's record of requests to check which match addresses were asked for.
 */
import { type Match, row } from './match-list';
import { FIRST_GENERATION } from './offers';
import { visitor } from './visitor';

const { edition, row: ROW, matchPage, markets } = FIRST_GENERATION;
const CYBER_FOOTBALL = 62;
const MATCHES = '/op/classic/_api/v1/offer/matches/';

it('leads from what is recommended and from what is found to the matches on which bets are taken', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  const live = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  // Two live matches are needed. The cast checks nothing, so with a single one `found` would be
  // undefined and the search below would throw.
  const [recommended, found] = live as [Match, Match];
  await sandbox.put('recommendations', [
    {
      ...{ category: 'event', recommendation_type: 'regular', subcategory: 'top', position: 1 },
      subject_id: recommended.match_id,
    },
  ]);
  await page.goto('/br/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.locator('.navbar').getByRole('link', { name: recommended.home[0] }).click();
  await page.locator(matchPage).getByText(recommended.home[0]!).first().waitFor();
  await page.locator(`${markets} .odds:enabled`).first().waitFor();

  await page.getByRole('button', { name: 'Buscar' }).click();
  const overlay = page.getByRole('dialog', { name: 'Busca' });
  await overlay.getByRole('textbox').pressSequentially(found.home[0]!);
  const match = overlay.locator('match-row').filter({ hasText: found.home[0] }).first();
  const buttons = match.locator('.odds:not(.no-draw, .no-odds, .is-line)');
  await buttons.first().waitFor();
  // `and` keeps the buttons that are also enabled: the search result shows odds, but none can be
  // pressed. `count` doesn't wait, so without the wait above it would give 0 before anything was
  // drawn.
  expect(await buttons.and(page.locator(':enabled')).count()).toBe(0);
  await match.getByRole('link').first().click();
  await overlay.waitFor({ state: 'detached' });
  await page.locator(matchPage).getByText(found.home[0]!).first().waitFor();
  expect(await page.locator('.betslip-bar, .fast-bet').count()).toBe(0);

  const { requests } = await sandbox.get<{ requests: { address: string }[] }>(`requests?address=${MATCHES}`);
  // Cuts each address down to its id: "full/123?a=1" becomes "123", and "top/live/?a=1" becomes
  // "top/live/".
  const ids = requests.map(({ address }) => address.slice(MATCHES.length).replace(/\?.*|(full|tv-stream-v2)\//g, ''));
  // Empty ids, plain numbers and the two top lists pass. Anything else stays in the array, so a
  // failure shows the odd address itself.
  expect(ids.filter((id) => id && !/^\d+$|^top\/(live|pre)\/$/.test(id))).toEqual([]);
});

it('leads from a list to its match also when that is over, or loads at the second try', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  const match = await sandbox.post<Match>('matches', { disciplineId: CYBER_FOOTBALL });
  const link = page.locator('esport-soon-v2').locator(row(page, match)).getByRole('link').first();
  await page.goto('/br/e-sport/');
  // Ordered once the list is open and before the click, so it meets the match's first load. The
  // retry gets its odds although nobody withdraws the order.
  await sandbox.post('answers', { address: `${MATCHES}full/`, status: 503 });
  await link.click();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await page.locator(`${markets} .odds`).first().waitFor();

  await page.getByRole('button', { name: 'Voltar' }).click();
  await link.waitFor();
  await sandbox.patch(`matches/${match.match_id}`, { status: 'closed', silent: true });
  await link.click();
  await page.locator(matchPage).getByText('A oferta não está disponível no momento').waitFor();
});

it('shows on the home page what is live, what begins soon and what is popular', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  const soon = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_pre)!;
  // 3,600,000 ms is one hour from now, near enough for the list of what begins soon.
  await sandbox.patch(`matches/${soon.match_id}`, { date: new Date(Date.now() + 3_600_000).toISOString() });
  await page.goto('/br/');
  await page.locator(`top-five-live ${ROW} .odds:enabled`).first().waitFor();
  await page.getByRole('button', { name: 'em breve', exact: true }).click();
  await page.locator('soon-pre').getByText(soon.home[0]!).waitFor();
  await page.getByRole('button', { name: 'popular', exact: true }).click();
  await page.locator(`top-five ${ROW} .odds:enabled`).first().waitFor();
});

it('shows in each list its own matches, however quickly the pages change', async () => {
  const { page, sandbox } = await visitor('/br/', { edition });
  const matches = await sandbox.get<Match[]>('matches');
  const live = matches.filter(({ state }) => state.is_live);
  // The third group id is the league, the same 504 that ends the league's address below.
  const ofLeague = matches.filter(({ state, sports_groups_ids: ids }) => state.is_pre && ids[2] === 504);
  const rows = page.locator(`${ROW}:visible`);
  await rows.first().waitFor();
  const home = await rows.count();

  const open = (path: string) =>
    page.evaluate((address) => {
      // `pushState` changes the address without any event, so `popstate` is sent by hand to make
      // the app follow without loading the page anew.
      history.pushState(null, '', address);
      dispatchEvent(new PopStateEvent('popstate'));
    }, path);
  await open('/br/ao vivo/');
  // Follows at once, without waiting for the live rows, so that a late answer for the live list
  // could still land in this one.
  await open('/br/pre-jogos/futebol/brasil/taca litoral/--/5/2101/504/');
  await expect.poll(() => rows.count()).toBe(ofLeague.length);
  await row(page, ofLeague[0]!).waitFor();
  await page.goBack();
  await expect.poll(() => rows.count()).toBe(live.length);
  await page.goBack();
  await expect.poll(() => rows.count()).toBe(home);
});

it('leads from the bet builder, which the first generation lacks, to the coming matches', async () => {
  const { page } = await visitor('/br/betbuilder/', { edition });
  await page.waitForURL('/br/pre-jogos/');
  await page.getByText('Futebol').first().waitFor();
});
