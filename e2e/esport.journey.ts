/*
 * Drives the e-sport pages in a browser against a sandbox whose matches, odds and sockets the
 * tests can change while a page is open. A test usually arranges its data first and opens the page
 * afterwards, so that the first load already works with it. It then moves by links, tabs and the
 * browser's history and compares where it stands through `address`. The longest test changes data
 * while the page is hidden or has lost its socket, and polls until the page agrees with the
 * sandbox again.
 */
import { type Match, selection, subscriptions, waitUntilFollowed } from './match-list';
import { setHidden } from './page-conditions';
import { address, signIn, visitor } from './visitor';

const ESPORT = '/br/e-sport/';
/**
 * These ids come back in the address of the league and in `sports_groups_ids`, where the tests
 * expect the game as the first entry and the league as the third.
 */
const WAR = 61;
const CYBER_FOOTBALL = 62;
const CIRCUIT = 1001;
const LEAGUE = '/br/e-sport/torres de guerra/brasil/circuito torres/--/61/62101/1001/';

it('lists the matches of all games or of one, and a match leads back to its game', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('world', { live: 0 });
  const war = await sandbox.post<Match>('matches', { disciplineId: WAR });
  const football = await sandbox.post<Match>('matches', { disciplineId: CYBER_FOOTBALL });
  // Only rows with a live indicator count here, and `row` chooses among them by the first entry of
  // `home`. A match that is listed without the indicator would not be found, however long a step
  // waits for it.
  const rows = page.locator('esport-soon-v2 match-row', { has: page.locator('.indicator-live') });
  const row = ({ home }: Match) => rows.filter({ hasText: home[0] });
  const odds = (match: Match) => row(match).locator('.odds').allInnerTexts();
  await page.goto(ESPORT);
  // Each game has a market of its own: two odds here, three there.
  await expect.poll(() => odds(war)).toEqual([expect.any(String), 'vs', expect.any(String)]);
  // Each of the three entries must contain a digit. The layout of the other game would fail in two
  // ways, as its middle entry is `vs`.
  await expect.poll(() => odds(football)).toEqual([1, 2, 3].map(() => expect.stringMatching(/\d/)));
  // `count` does not wait, so it is read only after the odds of both matches have been seen.
  expect(await page.locator('market-chooser').count()).toBe(0);

  const game = page.locator('disciplines-tabs').getByRole('button', { name: 'Torres de Guerra' });
  await game.click();
  // The row of the other game has to go first. The row pressed below is also there in the
  // unfiltered list, so pressing it would not show that the choice of a game had worked.
  await row(football).waitFor({ state: 'detached' });
  await page.locator('market-chooser').waitFor();
  await row(war).getByRole('link').first().click();
  await page.locator('match-details').waitFor();
  await page.locator('mobile-bottom .is-active', { hasText: 'eSport' }).waitFor();

  await page.getByRole('button', { name: 'Voltar' }).click();
  // The address polled next names no game, so the pressed tab is what proves that the choice has
  // outlived the visit to the match.
  await page.locator('disciplines-tabs').getByRole('button', { name: 'Torres de Guerra', pressed: true }).waitFor();
  await expect.poll(() => address(page)).toBe(ESPORT);
  await row(war).waitFor();
  expect(await row(football).count()).toBe(0);
  // One step back from the list has to reach the match again. That holds only if the button
  // `Voltar` led on to the list as a new entry, and did not itself go back in the history.
  await page.goBack();
  await page.locator('match-details').waitFor();
});

it('leads from the games down to the matches of a league, whose address stays its own', async () => {
  const { page } = await visitor(ESPORT);
  // The child combinator keeps this to the tab bar directly below the page's element, without bars
  // that are nested deeper.
  const tab = (name: string) => page.locator('esport-soon-v2 > .tab-bar').getByRole('button', { name });
  const entry = (name: string) => page.locator('sports-groups-entries').getByRole('link', { name });
  await tab('tudo').click();
  await entry('Torres de Guerra').click();
  await entry('Brasil').click();
  await expect.poll(() => address(page)).toBe(LEAGUE);
  await page.locator('match-row').first().waitFor();

  await tab('agora').click();
  // The address is read just once below, so the wait for the new content has to come before it.
  await page.locator('disciplines-tabs').waitFor();
  expect(address(page)).toBe(ESPORT);
  await page.goBack();
  // Going back has to restore the pressed tab as well as the matches of the league. The reload
  // after it shows that the address alone is enough to find them.
  await page.getByRole('button', { name: 'tudo', pressed: true }).first().waitFor();
  await page.locator('esport-league match-row').first().waitFor();
  await page.reload();
  await page.locator('esport-league match-row').first().waitFor();
});

it('shows each tournament with its first market, until it has ended', async () => {
  const { page, sandbox } = await visitor();
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_pre);
  // Takes the first coming match of either game. The cast relies on the sandbox having at least
  // one of each.
  const [first, second] = [WAR, CYBER_FOOTBALL].map((id) =>
    matches.find(({ sports_groups_ids: [sport] }) => sport === id)!,
  ) as [Match, Match];
  const tournaments = [{ eventId: 'bc:999999' }, { eventId: first.match_id }, { eventId: second.match_id }];
  const body = { esports: [{ sportId: WAR }], tournaments };
  await sandbox.post('answers', { address: '/op/content/br/json/e-sports-data.json', body, times: 9 });
  await page.goto(ESPORT);
  await page.getByRole('button', { name: 'torneios' }).click();
  const items = page.locator('esport-tournament-match-item');
  // Two odds of the one match and three of the other make five, so the entry `bc:999999`
  // contributes none.
  await expect.poll(() => items.locator('.odds__value').count()).toBe(5);
  await items.filter({ hasText: second.home[0] }).getByRole('link').click();
  await page.locator('match-details').waitFor();
  expect(address(page)).toContain(`${second.match_id}?fromEsport=true`);

  // Both matches close while the page shows the second one. Back on the list no entry has anything
  // left to show, and the text for an empty list must appear.
  for (const { match_id } of [first, second]) {
    await sandbox.patch(`matches/${match_id}`, { status: 'closed' });
  }
  await page.goBack();
  await page.getByRole('button', { name: 'torneios' }).click();
  await page.getByText('não há torneios disponíveis').waitFor();
});

it.each([
  ['esport/selected-league/1001', '/br/e-sport/liga-selecionada/1001', 'el-sb-esports-selected-league 1001'],
  ['e-sport/61/torres-de-guerra', '/br/e-sport/torres-de-guerra/--/61', 'Internacional'],
  ['e-sport/esportes-selecionados?leagues=1001', '/br/e-sport/multiple--?leagues=1001', 'Circuito Torres'],
])('leads from %s to %s', async (from, to, text) => {
  const { page } = await visitor(`/br/${from}`);
  await page.locator('main').getByText(text).first().waitFor();
  // Drops a slash that ends the path, be it at the very end or in front of a query:
  // `/br/e-sport/multiple--/?leagues=1001` becomes `/br/e-sport/multiple--?leagues=1001`. Other
  // slashes stay, as the lookahead does not fit them.
  expect(address(page).replace(/\/(?=$|\?)/, '')).toBe(to);
});

it('tells users from the United Kingdom whether they may watch', async () => {
  const { page } = await visitor();
  await signIn(page, 'marina', { country: 'GB', verified: false, is_full_data: false });
  await page.goto(ESPORT);
  // The notice shows up in the address. The matches still have to load along with it.
  await page.waitForURL(/modal:restricted-streams/);
  await page.locator('match-row').first().waitFor();
});

it.each([
  ['the next matches', 'agora', 'esport-soon-v2 match-row'],
  ['the tournaments', 'torneios', 'esport-tournament-match-item'],
  ['a league', 'tudo', 'esport-league match-row'],
])('has %s right again after the background and after a lost socket', async (_, tab, rows) => {
  const { page, sandbox } = await visitor();
  // All matches come from one league, because the same ones are looked for on the league's own
  // page and in the two other lists. At least three are needed: one whose odds change and two that
  // close at different times.
  const matches = (await sandbox.get<Match[]>('matches')).filter(
    ({ state, sports_groups_ids: [, , league] }) => state.is_pre && league === CIRCUIT,
  );
  const [match, ended, other] = matches as [Match, Match, Match];
  const tournaments = matches.map(({ match_id }) => ({ eventId: match_id }));
  const body = { esports: [{ sportId: WAR }], tournaments };
  await sandbox.post('answers', { address: '/op/content/br/json/e-sports-data.json', body, times: 9 });
  await page.goto(tab === 'tudo' ? LEAGUE : ESPORT);
  await page.getByRole('button', { name: tab }).first().click();
  // The three lists use different elements for their rows, so a match is recognised by the link
  // that contains its id.
  const row = ({ match_id }: Match) => page.locator(rows, { has: page.locator(`a[href*="${match_id}"]`) });
  const firstOdds = () => row(match).locator('.odds').first().innerText();
  const change = (decimal: number) => sandbox.patch(`selections/${selection(match).selection_id}`, { decimal });
  await row(ended).waitFor();
  // The page has to follow the match before it is hidden. Otherwise the empty list of
  // subscriptions expected below could simply be one that had not been filled yet.
  await waitUntilFollowed(sandbox, match);

  await setHidden(page, true);
  // Once the subscriptions are gone, the changes that follow happen behind the page's back, and it
  // has to catch up when it is shown again.
  await expect.poll(() => subscriptions(sandbox)).toEqual([]);
  await change(44);
  await sandbox.patch(`matches/${ended.match_id}`, { status: 'closed' });
  await setHidden(page, false);
  await expect.poll(firstOdds).toContain('44');
  await row(ended).waitFor({ state: 'detached' });

  // The page must be following the match again before the socket is dropped, or the second half
  // would not test the loss of a working connection. The new value 55 cannot be mistaken for the
  // 44 from before.
  await waitUntilFollowed(sandbox, match);
  await sandbox.post('sockets/drop');
  await change(55);
  await sandbox.patch(`matches/${other.match_id}`, { status: 'closed' });
  await expect.poll(firstOdds).toContain('55');
  await row(other).waitFor({ state: 'detached' });
});

it.each([ESPORT, LEAGUE])('is empty at %s until the user of the hosting page has signed in', async (path) => {
  const { page, sandbox } = await visitor();
  // An init script runs before the scripts of the page itself at each navigation, so the setting
  // is already there when the application starts.
  await page.addInitScript(() => Object.assign(window, { runtimeSettings: { matchOfferForLoggedOnly: true } }));
  // The test plays the hosting page, which reports the state of the session as an event on the
  // document with a plain boolean as its detail.
  const report = (isLoggedIn: boolean) =>
    page.evaluate((detail) => document.dispatchEvent(new CustomEvent('isLoggedIn', { detail })), isLoggedIn);
  await page.goto(path);
  await page.getByText('Faça login ou registre-se agora').waitFor();
  // The matches must not even have been requested, which an empty list alone would not show.
  expect(await sandbox.countRequests('/op/offer/matches/')).toBe(0);
  await report(true);
  await page.locator('match-row').first().waitFor();
  expect(address(page)).toBe(path);
  await report(false);
  await page.locator('match-row').first().waitFor({ state: 'detached' });
});
