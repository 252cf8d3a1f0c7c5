/*
 * Opens the search for matches over various pages and checks its results, its history and its
 * behaviour when the operator fails. While it is open, the address carries a parameter of its own,
 * and closing it in any of the ways tried here has to restore the address and page beneath.
 * Matches are picked from the sandbox's data and looked up within the overlay, as the page below
 * may list the same ones. Failures are scripted separately for the two requests behind a result:
 * the search itself, and the matches it names.
 */
import type { Page } from 'playwright-core';
import { type Match, odds, row, selection, waitUntilFollowed } from './match-list';
import { visitor } from './visitor';

const SEARCH = '/op/offer/search/';
const MATCHES = '/op/offer/matches/';

const overlay = (page: Page) => page.getByRole('dialog', { name: 'Busca' });
const input = (page: Page) => overlay(page).getByRole('textbox');
const openSearch = (page: Page) => page.getByRole('button', { name: 'Buscar' }).click();

it('opens within the tap over any page, and leaves it as it was', async () => {
  const { page } = await visitor('/br/ao vivo/?utm_source=radio');
  // Nine rows make the page long enough to be scrolled by 300.
  await page.locator('match-row').nth(8).waitFor();
  await page.evaluate(() => window.scrollTo(0, 300));
  // The search's code comes behind the first page, on a busy machine a good while later.
  await openSearch(page);
  await input(page).waitFor();
  await page.goBack();
  await overlay(page).waitFor({ state: 'detached' });

  // Clicks and looks at the focus in one go, without giving the page time in between. Phones bring
  // up their keyboard only for a focus set within the tap itself, so one that comes later wouldn't
  // do. The first opening above has already loaded the code for this.
  const focused = await page.evaluate(() => {
    document.querySelector<HTMLElement>('[aria-label="Buscar"]')!.click();
    return document.activeElement?.getAttribute('placeholder');
  });
  expect(focused).toBe('busca');
  await page.waitForURL('/br/ao%20vivo?utm_source=radio&searchMatchesModal=true');
  await overlay(page).getByRole('button', { name: 'Liga do Planalto' }).waitFor();

  // Opening has added an entry to the history, so a step back closes the search instead of leaving
  // the page.
  await page.goBack();
  await overlay(page).waitFor({ state: 'detached' });
  expect(new URL(page.url()).search).toBe('?utm_source=radio');
  // Classes left on the body could keep the page from scrolling.
  await page.locator('body:not([class*=modal-open], [class*=modal-search])').waitFor();
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThanOrEqual(300);

  // Both ways of closing have to take the parameter out of the address, but keep the page's own
  // `utm_source`.
  for (const close of [() => page.keyboard.press('Escape'), () => overlay(page).getByRole('button').first().click()]) {
    await openSearch(page);
    await page.waitForURL(/searchMatchesModal/);
    await close();
    await overlay(page).waitFor({ state: 'detached' });
    await page.waitForURL((url) => url.search === '?utm_source=radio');
  }
  // One step leads out of the app, which shows that all the opening and closing has left no
  // entries behind.
  await page.goBack();
  await page.waitForURL('about:blank');
});

it('leads to what is recommended, and on the way back leaves no trace of itself in the address', async () => {
  // An address that is loaded with the parameter doesn't open the search. The parameter is
  // dropped.
  const { page } = await visitor('/br/ajuda/?searchMatchesModal=true');
  await page.waitForURL('/br/ajuda/');
  expect(await overlay(page).count()).toBe(0);
  await openSearch(page);
  await overlay(page).getByRole('button', { name: 'Taça Litoral' }).click();
  await page.waitForURL(/\/br\/pre-jogos\/futebol\/.+\/--\/\d+\/\d+\/\d+\/$/);
  await overlay(page).waitFor({ state: 'detached' });

  // Going to the league has taken the place of the search's entry, so one step back is enough, and
  // it doesn't open the search again.
  await page.goBack();
  await page.waitForURL('/br/ajuda/');
  await openSearch(page);
  await page.waitForURL(/searchMatchesModal/);
  await page.goBack();
  await overlay(page).waitFor({ state: 'detached' });
  await page.waitForURL('/br/ajuda/');
});

it('finds matches of all sports, each with a market of its own, and narrows them to leagues or teams', async () => {
  const { page, sandbox } = await visitor('/br/');
  const matches = await sandbox.get<Match[]>('matches');
  await openSearch(page);
  await input(page).pressSequentially('liga');
  // Two sports are needed at least, as the market of one is changed and compared with that of
  // another.
  await expect.poll(() => overlay(page).locator('.sb-headline--discipline').count()).toBeGreaterThan(1);
  const markets = overlay(page).locator('.market-bar');
  // Further sports may still be drawn below it.
  const otherSport = markets.nth((await markets.count()) - 1);
  const [first, other] = [await markets.first().innerText(), await otherSport.innerText()];
  await markets.first().getByRole('button').click();
  // Takes a market that isn't chosen yet, since otherwise nothing would change.
  await page.locator('market-chooser-mobile-modal').getByRole('button', { pressed: false }).last().click();
  await expect.poll(() => markets.first().innerText()).not.toBe(first);
  expect(await otherSport.innerText()).toBe(other);

  const scrollTop = () => overlay(page).evaluate((element) => element.scrollTop);
  await overlay(page).locator('match-row').last().scrollIntoViewIfNeeded();
  expect(await scrollTop()).toBeGreaterThan(1000);
  // A new search starts at the top, even if the old results were scrolled far down.
  await input(page).fill('serra');
  expect(await scrollTop()).toBe(0);
  for (const [filter, names] of [
    ['equipes', overlay(page).locator('match-row')],
    ['ligas', overlay(page).locator('.league-head__name')],
  ] as const) {
    await overlay(page).getByRole('button', { name: filter }).click();
    // An empty list would pass the next check, too, so there has to be a name first.
    await names.first().waitFor();
    await expect.poll(async () => (await names.allInnerTexts()).filter((text) => !/serra/i.test(text))).toEqual([]);
  }
  await overlay(page).getByRole('button', { name: 'todos' }).click();

  const live = matches.find(({ state }) => state.is_live)!;
  await input(page).fill(live.home[0]!);
  const found = overlay(page).locator(row(page, live));
  await found.locator('match-row-score').waitFor();
  // `and` keeps to odds that are inside the overlay and can be clicked.
  await odds(page, live).and(overlay(page).locator(':enabled')).first().click();
  await found.locator('.odds.is-active').waitFor();
  await found.getByRole('link').first().click();
  // The match opens with a clean address: the parameter of the search has gone as well.
  await page.waitForURL((url) => url.pathname.endsWith(`${live.match_id}/`) && url.search === '');
  await overlay(page).waitFor({ state: 'detached' });
});

it('follows the odds of what it has found, until a match ends', async () => {
  const { page, sandbox } = await visitor('/br/');
  const live = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  await openSearch(page);
  await input(page).fill(live.home[0]!);
  const found = overlay(page).locator(row(page, live));
  const price = found.locator('.odds').first();
  await price.waitFor();
  // The change must come after the page has subscribed to the match, or it would be missed.
  await waitUntilFollowed(sandbox, live);
  await sandbox.patch(`selections/${selection(live).selection_id}`, { decimal: 33 });
  await expect.poll(() => price.innerText()).toBe('33');
  await sandbox.patch(`matches/${live.match_id}`, { status: 'suspended' });
  await expect.poll(() => price.isDisabled()).toBe(true);
  // The overlay may show the match in more than one row, so one row fewer is expected rather than
  // none. Suspending only locks the odds, while closing removes the row.
  const count = await found.count();
  await sandbox.patch(`matches/${live.match_id}`, { status: 'closed' });
  await expect.poll(() => found.count()).toBe(count - 1);
});

it('says when it finds nothing or fails, and tries again', async () => {
  // Without lists below it, which would ask for matches, too.
  const { page, sandbox } = await visitor('/br/ajuda/');
  const rows = overlay(page).locator('match-row');
  const failure = overlay(page).getByText('Não foi possível carregar os jogos.');
  const again = overlay(page).getByRole('button', { name: 'Tentar novamente' });
  await openSearch(page);
  await sandbox.post('answers', { address: SEARCH, status: 500 });
  await input(page).fill('serra');
  await failure.waitFor();
  // The answer is held back until it is released. In the meantime the old failure has to be gone,
  // and it returns when this second request fails as well.
  await sandbox.post('answers', { address: MATCHES, status: 500, hang: true });
  await again.click();
  await failure.waitFor({ state: 'detached' });
  await sandbox.post('answers/release');
  await failure.waitFor();
  await again.click();
  await rows.first().waitFor();
  expect(await failure.count()).toBe(0);

  // No result is told apart from a failure, which offers to try again.
  await input(page).fill('xyz');
  await overlay(page).getByText('Não foram encontradas partidas').waitFor();
  expect(await rows.count()).toBe(0);
  await input(page).fill('serra');
  await rows.first().waitFor();
});

it('keeps what it has found where it stands while the operator is out of reach', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/');
  await openSearch(page);
  await input(page).fill('serra');
  const first = overlay(page).locator('match-row').first();
  await first.locator('.odds:enabled').first().waitFor();
  await sandbox.post('answers', { address: MATCHES, status: 503, times: 99 });
  // Counted before the sockets are cut, so that the increase below proves that the page has asked
  // again and been refused.
  const asked = await sandbox.countRequests(MATCHES);
  await sandbox.put('sockets', { lasting: false });
  await expect.poll(() => sandbox.countRequests(MATCHES)).toBeGreaterThan(asked);
  // A trial click needs odds that are visible, enabled and uncovered, so the old results are still
  // usable.
  await first.locator('.odds').first().click({ trial: true });
  expect(await overlay(page).getByText('Não foi possível carregar os jogos.').count()).toBe(0);
});

it('has the odds of what it has found also when the first request for their columns fails', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/');
  await openSearch(page);
  // Fails one request. The odds need these columns, so the page has to ask for them again.
  await sandbox.post('answers', { address: '/op/offer/sports-groups/primary-columns/', status: 500 });
  await input(page).fill('serra');
  await overlay(page).locator('match-row .odds:enabled').first().waitFor();
});

it('has the keyboard of a kiosk with it, which gives way to the odds', async () => {
  const { page } = await visitor('/br/ao vivo', { edition: 'terminal', size: '1080x1920' });
  await openSearch(page);
  const keyboard = page.getByRole('region', { name: 'teclado' });
  // Goes through the word letter by letter. The names are exact, as `a` would also fit the key
  // `apagar`.
  for (const key of 'mar') {
    await keyboard.getByRole('button', { name: key, exact: true }).click();
  }
  const choice = overlay(page).locator('match-row .odds:enabled').first();
  await choice.click();
  await overlay(page).locator('.odds.is-active').waitFor();
  await keyboard.waitFor({ state: 'detached' });
  await input(page).click();
  // Takes the last letter of `mar` away, which shows that the keyboard has come back with the text
  // still in place.
  await keyboard.getByRole('button', { name: 'apagar' }).click();
  expect(await input(page).inputValue()).toBe('ma');
});
