/*
 * Walks through the pre-match pages: recommendations, filters, lists of leagues, bets on players,
 * popular sports and the levels of a sport. Some tests open an address at once; others first
 * arrange the offer or the window and then navigate, because the page has to find these settings
 * when it loads. What is expected comes partly from comingMatches(), which reads the offer from
 * the same sandbox, so that counts and leagues fit the matches that are really there. Checks that
 * something is absent come after a wait for something that is present, since an unfinished page
 * would pass them too.
 */
import { comingMatches, group, lines, SPORTS } from './coming-matches';
import { visitor } from './visitor';

it('shows what the operator recommends in groups that fold', async () => {
  const { page } = await visitor(SPORTS);
  await page.locator('recommended-leagues').getByRole('button', { name: 'exibir tudo' }).click();
  await page.waitForURL('/br/pre-jogos/recommendations/');
  const heading = page.locator('league-toggle', { has: page.getByText('Futebol europeu') });
  const lists = page.locator('recommended-matches');
  await page.locator('match-row').first().waitFor();
  const all = await lists.count();
  await heading.getByRole('button').click();
  await expect.poll(() => lists.count()).toBeLessThan(all);
  // Folding one group must leave matches of another on the page; an empty page would also have
  // fewer lists.
  await page.locator('match-row').first().waitFor();
  await heading.getByRole('button').click();
  await expect.poll(() => lists.count()).toBe(all);
});

it('leaves out what the filters of the address leave without matches', async () => {
  const { page, sandbox } = await visitor();
  const { matches } = await comingMatches(sandbox);
  // Compares the dates as text, which gives the order of time as long as they are all written in
  // the same ISO form.
  const byDate = matches.toSorted((a, b) => a.date.localeCompare(b.date));
  // A Set keeps the order in which values first come, so the first league has the earliest match
  // of all, and the last one is the league whose own first match begins latest.
  const leagues = [...new Set(byDate.map(({ sports_groups_ids }) => sports_groups_ids[2]!))];
  const [first, last] = [leagues[0]!, leagues.at(-1)!];
  const recommend = (id: number, subcategory: string) => ({
    ...{ category: 'league', recommendation_type: 'regular', position: 1 },
    subject_id: id,
    subcategory,
  });
  await sandbox.put('recommendations', [recommend(first, 'logo'), recommend(last, 'depois')]);
  // Rounds up so that the earliest match still falls within the filter: 90 minutes ahead is 1.5
  // hours and gives 2. The minimum of 1 covers a match whose time has come, where the result would
  // be 0 or less.
  const hours = Math.max(1, Math.ceil((Date.parse(byDate[0]!.date) - Date.now()) / 3_600_000));
  const headings = () => page.locator('.sb-headline--discipline').allInnerTexts();

  await page.goto('/br/pre-jogos/recommendations/');
  await expect.poll(headings).toHaveLength(2);
  await page.goto(`/br/pre-jogos/recommendations/?filterByMatchTime=${hours}`);
  // headings() is read just once below, so the filtered matches must have arrived before.
  await page.locator('match-row').first().waitFor();
  expect(await headings()).toEqual([expect.stringMatching(/logo/i)]);
});

it('lists the leagues of the address, and leads to the sports when it names none', async () => {
  // Of the four entries only 504 can be a league; abc, 0 and -3 must be passed over without
  // spoiling the list.
  const { page, sandbox } = await visitor('/br/pre-jogos/multiple--?leagues=abc,504,0,-3&recommended=false');
  const { listed } = await comingMatches(sandbox);
  await expect.poll(() => page.locator('match-row').count()).toBe(listed(504));
  // No usable league is left here. The app goes to the sports and takes the filter of 72 hours
  // along.
  await page.goto('/br/pre-jogos/multiple--?leagues=abc,0&filterByMatchTime=72');
  await page.waitForURL(
    (url) => url.pathname === '/br/pre-jogos' && url.searchParams.get('filterByMatchTime') === '72',
  );
  await expect.poll(() => lines(page)).not.toEqual([]);
  // Names no league either, but asks for the recommended ones, so the address must stay. It is
  // read after the loading signs have gone, when a redirect would have happened.
  await page.goto('/br/pre-jogos/multiple--?recommended=true');
  await page.locator('selected-sports-view').waitFor({ state: 'attached' });
  await expect.poll(() => page.locator('selected-sports-view [role=status]').count()).toBe(0);
  expect(page.url()).toContain('/multiple--');
});

it('offers the bets on players where the provider has the league, and signs users in for them', async () => {
  const { page, sandbox } = await visitor('/br/pre-jogos/futebol/brasil/liga/--/1/2101/507/');
  const frame = page.frameLocator('player-bets-league-widget iframe');
  await frame.getByText('liga 123').waitFor();
  // This message comes from the page's own window and not from the frame. Together with the press
  // on the frame's button it must leave exactly one dialog.
  await page.evaluate(() => window.postMessage(['query', 'ds::login', 'authorization'], '*'));
  await frame.getByRole('button', { name: 'Entrar' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  expect(await dialog.count()).toBe(1);

  // Without an entry for the league the widget must be missing, while the matches of the same
  // address are still listed.
  await sandbox.put('player-props', []);
  await page.goto('/br/pre-jogos/futebol/brasil/liga/--/1/2101/507/');
  await page.locator('match-row').first().waitFor();
  expect(await page.locator('player-bets-league-widget').count()).toBe(0);
});

it('leads from the popular sports past their own page', async () => {
  const { page } = await visitor('/br/pre-jogos/popular/');
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Futebol \d+$/));
  expect(await page.locator('recommended-leagues').count()).toBe(0);
  await group(page, 'Futebol').click();
  await page.waitForURL('/br/pre-jogos/futebol/--/1/');
});

it('shows the page of the same address once the user of the hosting page has signed in', async () => {
  const { page } = await visitor();
  // Init scripts run before the scripts of the page, so the setting is there when the app starts.
  await page.addInitScript(() => Object.assign(window, { runtimeSettings: { matchOfferForLoggedOnly: true } }));
  await page.goto('/br/pre-jogos/futebol/--/1/');
  await page.locator('match-offer-section').waitFor({ state: 'attached' });
  expect(await page.locator('.sports-group').count()).toBe(0);
  // The hosting page tells of the sign-in by an event on the document. Nothing navigates or
  // reloads here, so the groups must appear at the address already open.
  await page.evaluate(() => document.dispatchEvent(new CustomEvent('isLoggedIn', { detail: true })));
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Brasil \d+$/));
});

it('leaves the matches below a level in place while another filter is counted', async () => {
  const { page } = await visitor('/br/pre-jogos/futebol/brasil/--/1/2101/');
  const list = page.locator('prematches-list-by-leagues-container');
  await list.locator('match-row').first().waitFor();
  const before = await list.boundingBox();
  // The handler neither answers nor continues the request, so it stays pending. That keeps the
  // loading sign on the screen while the position of the list is measured.
  await page.route('**/op/offer/**', () => undefined);
  await page.getByRole('button', { name: '72 h' }).click();
  await page.locator('sports-groups-grid-view').getByRole('status', { name: 'Carregando' }).first().waitFor();
  expect((await list.boundingBox())?.y).toBe(before?.y);
});
