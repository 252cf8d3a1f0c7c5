/*
 * Follows the results from a sport to its finished matches and on to the selections of one match,
 * for ordinary and virtual sports. The text of the first row serves as the mark of a page: it is
 * remembered, and compared after paging, going back or loading again. Two journeys make a request
 * fail and repair it later, to see the page recover through the network's return or through its
 * button.
 */
import { FOOTBALL, type Match } from './match-list';
import { breakDown } from './page-conditions';
import { address, visitor } from './visitor';

it('leads from a sport to its finished matches, and on to the outcome of each selection', async () => {
  const { page } = await visitor('/br/results/');
  // The address with the English word has to lead on to the Portuguese one.
  await page.waitForURL('/br/resultados/');
  await page.getByRole('link', { name: 'Futebol', exact: true }).click();
  await page.waitForURL(/\/br\/resultados\/1\/futebol/);
  const rows = page.locator('tbody tr');
  await expect.poll(() => rows.count()).toBe(20);
  const first = await rows.first().innerText();
  await page.locator('.sb-pagination').getByText('2', { exact: true }).click();
  // The row count may be the same on both pages, so only a changed first row tells that the second
  // one has arrived.
  await expect.poll(() => rows.first().innerText()).not.toBe(first);
  await page.goBack();
  await expect.poll(() => rows.first().innerText()).toBe(first);

  const match = (await rows.first().getByRole('link').innerText()).trim();
  await rows.first().click();
  await page.waitForURL(/\/br\/resultados\/1\/[^/]+\/futebol\/[^/]+-vs-/);
  await expect.poll(() => page.locator('tbody').innerText()).toMatch(/won|lost/);
  const path = page.getByRole('navigation', { name: 'Você está aqui' }).getByRole('listitem');
  await expect.poll(() => path.allTextContents()).toEqual(['Resultados', 'Futebol', match]);
  // The match's own entry leads nowhere else.
  const there = address(page);
  // If this press opened another page, the single step back further down would end there and not
  // at the match.
  await path.last().getByRole('button').click();
  await path.nth(1).getByRole('button').click();
  await page.waitForURL(/\/br\/resultados\/1\/futebol/);
  await page.goBack();
  await expect.poll(() => address(page)).toBe(there);
});

it('lists virtual sports by themselves', async () => {
  const { page } = await visitor('/br/resultados/virtual/');
  await page.locator('.tile').first().click();
  await page.waitForURL(/\/br\/resultados\/virtual\/\d+\//);
  await page.getByRole('navigation', { name: 'Você está aqui' }).getByText('Corrida de galgos').waitFor();
  await page.locator('tbody tr').first().click();
  await page.waitForURL(/\/br\/resultados\/virtual\/\d+\/[^/]+\/.+\//);
  await page.locator('tbody tr').first().waitFor();
});

it('keeps no match of the former sport when those of the next one fail, and loads them with the network', async () => {
  const { page } = await visitor('/br/resultados/1/futebol');
  const rows = page.locator('tbody tr');
  await expect.poll(() => rows.count()).toBe(20);
  const repair = await breakDown(page, '/op/results/matches/4');
  // The change of sport goes through the router of the running app. Opening the address with
  // `goto` would load a new document, and the former rows would be gone in any case.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/resultados/4/tênis'));
  await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  expect(await rows.count()).toBe(0);
  repair();
  // Going offline and back makes the browser report its return to the network, which has to start
  // the loading. The repair comes first, so that this request can succeed.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect.poll(() => rows.count()).toBeGreaterThan(0);
});

it('leads from a page beyond the end to the last one, and loads it again when that has failed', async () => {
  const { page } = await visitor('/br/resultados/1/futebol?page=99');
  const first = page.locator('tbody tr').first();
  // Reading the text waits for a row, so the address is looked at only after the last page has
  // been loaded.
  const shown = await first.innerText();
  expect(address(page)).not.toContain('page=99');
  const repair = await breakDown(page, '/op/results/matches/1');
  await page.reload();
  const again = page.getByRole('button', { name: 'Tentar novamente' });
  await again.waitFor();
  repair();
  await again.click();
  await expect.poll(() => first.innerText()).toBe(shown);
});

it('begins with the first page when other days are chosen, and has all selections of a match', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  // The latest result has more selections than one answer holds.
  const football = (await sandbox.get<Match[]>('matches')).find(
    ({ state, sports_groups_ids: [sport] }) => state.is_live && sport === FOOTBALL,
  )!;
  // Closing a live match turns it into the latest result, so it is the first row that is opened
  // below.
  await sandbox.patch(`matches/${football.match_id}`, { status: 'closed' });
  // This visit puts an entry into the history before the list. One step back must return to it
  // later, which proves that choosing days replaced the entry of page 2 and added none.
  await page.goto('/br/resultados/');
  await page.goto('/br/resultados/5/futebol?page=2');
  const rows = page.locator('tbody tr');
  const pages = page.locator('.sb-pagination');
  const current = pages.locator('[aria-current]');
  await expect.poll(() => current.innerText()).toBe('2');
  await page.getByRole('button', { name: 'Filtrar por data' }).click();
  await page.getByRole('button', { name: 'filtrar', exact: true }).click();
  await expect.poll(() => current.innerText()).toBe('1');
  expect(address(page)).toBe('/br/resultados/5/futebol/');
  await page.goBack();
  await page.waitForURL('/br/resultados/');
  await page.goForward();

  await rows.first().getByRole('link').click();
  await expect.poll(() => rows.count()).toBe(20);
  const former = await rows.first().innerText();
  // With 20 rows to a page, a fourth page begins with selection 61. A button from 4 to 9 therefore
  // exists only if the match has more than 60 selections, and the changed first row shows that the
  // later ones are loaded.
  await pages
    .getByRole('button', { name: /^[4-9]$/ })
    .last()
    .click();
  await expect.poll(() => rows.first().innerText()).not.toBe(former);
});
