/*
 * Walks through the list of placed bets: its filters, pages, order and dates, its errors, its
 * cash-out offers, and what differs for a cashier in a shop. The rows are compared with the
 * address and with the requests that the sandbox has recorded. The accounts hold known bets, so
 * exact amounts and statuses can be expected, and five rows make a full page. As the list changes
 * some time after a press, its content is polled, and a check that something is absent comes after
 * a wait for what replaces it.
 */
import type { Page } from 'playwright-core';
import { PANEL, pick, planAnswer, player, QUICK_BET } from './betslip';
import { comeBackUntil } from './come-back';
import type { Controls } from './controls';
import { openBets, written } from './placed-bets';
import { address, visitor } from './visitor';

const LIST = '/br/minhas-apostas';
const REQUESTS = '/op/betslips/paginated/';

const rows = (page: Page) => page.locator('my-bets-list-item-mobile');
/**
 * Distinct statuses in the order in which they first appear, so a comparison with a list also
 * checks which one comes first.
 */
const statuses = async (page: Page) => [...new Set(await rows(page).locator('b').allInnerTexts())];
const filter = (page: Page, name: string) => page.getByRole('navigation', { name: 'Filtros' }).getByText(name);
/**
 * Exact, or a search for page 2 would also find page 12.
 */
const pageBar = (page: Page, name: string) => page.locator('.sb-pagination').getByText(name, { exact: true });
/**
 * Columns count from 1, as in nth-child. A cell with 7,50 becomes 7.50 and then the number 7.5,
 * while currency signs and blanks are dropped. An amount with a thousands separator would end up
 * with two points and give NaN, so this holds for small amounts.
 */
const amounts = async (page: Page, column: number) =>
  (await rows(page).locator(`:scope > :nth-child(${column})`).allInnerTexts()).map((text) =>
    Number(text.replace(',', '.').replace(/[^\d.]/g, '')),
  );

/**
 * The query of the newest recorded request for the list, as an object. At least one request must
 * have been made; a key that occurs twice keeps its last value.
 */
async function lastQuestion(sandbox: Controls): Promise<object> {
  const { requests } = await sandbox.get<{ requests: { address: string }[] }>(`requests?address=${REQUESTS}`);
  return Object.fromEntries(new URLSearchParams(requests.at(-1)!.address.split('?')[1]));
}

it.each([undefined, 'classic'])('are found by status and page, which the address keeps (%s)', async (edition) => {
  const { page } = await visitor(`${LIST}/`, { user: 'marina', edition });
  await expect.poll(() => rows(page).count()).toBe(5);
  await filter(page, 'Fechado').click();
  // The unfiltered list has a page bar too, so the filtered one must be there before the page is
  // turned.
  await expect.poll(() => statuses(page)).toEqual(['Ganha', 'Perdida']);
  await pageBar(page, '2').click();
  // There are six closed bets: five fill page 1, which leaves one for page 2.
  await expect.poll(() => rows(page).count()).toBe(1);
  expect(address(page)).toBe(`${LIST}?filter=closed&page=2`);

  await page.reload();
  await expect.poll(() => rows(page).count()).toBe(1);
  // Another filter has to drop the page from the address, as the new list may not reach that far.
  await filter(page, 'Perdida').click();
  await expect.poll(() => statuses(page)).toEqual(['Perdida']);
  expect(address(page)).toBe(`${LIST}?filter=lost`);
  await page.goBack();
  await expect.poll(() => rows(page).count()).toBe(1);
  expect(address(page)).toBe(`${LIST}?filter=closed&page=2`);

  await page.locator('.my-bets-row').click();
  await page.waitForURL(/minhas-apostas\/[\w-]+\/?$/);
  await page.goBack();
  await expect.poll(() => rows(page).count()).toBe(1);
});

it('come in the wanted order and of the wanted days, from page 1 on', async () => {
  // Starts on page 2, so that the address shows how sorting leads back to page 1.
  const { page, sandbox } = await visitor(`${LIST}/?page=2`, { user: 'marina' });
  const stake = page.getByRole('button', { name: 'aposta', exact: true });
  await stake.click();
  await expect.poll(() => amounts(page, 2)).toEqual([5, 8, 10, 10, 12]);
  await page.waitForURL(`${LIST}/`);
  // The first press sorted upwards; the second turns the order round.
  await stake.press('Enter');
  await expect.poll(() => amounts(page, 2)).toEqual([50, 40, 30, 30, 25]);
  expect(await stake.getAttribute('class')).toContain('headerSortDown');

  await pageBar(page, '2').click();
  await page.waitForURL(`${LIST}?page=2`);
  await page.getByRole('button', { name: 'Filtrar por data' }).click();
  // No day is chosen in either calendar, so both fields take today, as the query below confirms.
  for (const name of ['de', 'até']) {
    await page.getByRole('button', { description: name }).click();
    await page.getByRole('button', { name: 'selecione a data' }).click();
  }
  await page.getByRole('button', { name: 'filtrar', exact: true }).click();
  await page.waitForURL(`${LIST}/`);
  // Reckoned in the browser, whose time zone may differ from that of the test. The end is the
  // midnight after the chosen day, so that this day counts in full. Date carries the sum over the
  // end of a month: 31 May and one day give 1 June.
  const [from, to] = await page.evaluate(() => {
    const day = new Date();
    const midnight = (days: number) => new Date(day.getFullYear(), day.getMonth(), day.getDate() + days).toISOString();
    return [midnight(0), midnight(1)];
  });
  // The whole query is compared: it names no page, and the descending order has outlived the
  // choice of dates.
  const query = { date_from: from, date_to: to, limit: '5', sort: '-stake_total' };
  await expect.poll(() => lastQuestion(sandbox)).toEqual(query);
  await page.getByRole('button', { name: 'limpar' }).click();
  await expect.poll(() => amounts(page, 2)).toEqual([50, 40, 30, 30, 25]);
});

it('are said to be missing only when there are none', async () => {
  const { page, sandbox } = await visitor(`${LIST}/`, { user: 'marina' });
  await expect.poll(() => rows(page).count()).toBe(5);
  // Planned only after the first load, which would otherwise have met this answer itself.
  await sandbox.post('answers', { address: REQUESTS, status: 500 });
  await filter(page, 'Perdida').click();
  await page.getByText('Não foi possível carregar.').waitFor();
  // Rows of the former filter must not stay beside the error, where they would pass for lost bets.
  expect(await rows(page).count()).toBe(0);
  // The second attempt has to ask with the same filter as the one that failed.
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect.poll(() => statuses(page)).toEqual(['Perdida']);

  await filter(page, 'Ganhos').click();
  await page.getByText('A lista está vazia').waitFor();
  // The last bets of a page have gone since somebody kept its address.
  await page.goto(`${LIST}/?filter=closed&page=9`);
  await page.waitForURL(`${LIST}?filter=closed&page=2`);
  await expect.poll(() => rows(page).count()).toBe(1);
});

it('show what an early cash-out pays now, also after a time without a connection', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('world', { live: 3, markets: 9 });
  await page.goto(`${LIST}/?filter=open`);
  // A single bet hangs on one selection, so a change of that selection's odds is enough to move
  // its offer.
  const bet = (await openBets(page)).find(({ type, isLive }) => type === 'single' && !isLive)!;
  const { id } = bet.bets[0]!.betItems[0]!.selection;
  const offer = page.locator(`[href*="${bet.uuid}"] .fast-payout`);
  await offer.filter({ hasText: written(bet.earlyAmount) }).waitFor();
  const offerNow = async () => written((await openBets(page)).find(({ uuid }) => uuid === bet.uuid)!.earlyAmount);

  // Shorter odds mean that the bet has become likelier to win, so cashing it out pays more. The
  // mark of the rise has to appear and then go again.
  await sandbox.patch(`selections/${id}`, { decimal: 1.01 });
  await offer.and(page.locator('.is-increased')).waitFor();
  expect(await offer.innerText()).toBe(await offerNow());
  await offer.and(page.locator(':not(.is-increased)')).waitFor();

  // The change is made silently and the sockets are dropped, so the page has to catch up with the
  // new amount once it is connected again.
  await sandbox.patch(`selections/${id}`, { decimal: 9, silent: true });
  await sandbox.post('sockets/drop');
  await offer.filter({ hasText: await offerNow() }).waitFor();
});

it('have the bet at once that is placed above them', async () => {
  const { page, matches } = await player();
  await pick(page, matches[0]!);
  await page.goto(`${LIST}/`);
  await expect.poll(() => amounts(page, 2)).toEqual([20, 15, 50, 40, 10]);
  await QUICK_BET.open(page, '7');
  await QUICK_BET.button(page).click();
  // The page keeps its five rows: 7 comes in at the top, and 10 drops off the end.
  await expect.poll(() => amounts(page, 2)).toEqual([7, 20, 15, 50, 40]);
});

it('are those of whoever signs in, without a filter of the user before', async () => {
  const { page, sandbox } = await visitor(`${LIST}/?filter=closed&page=2`, { user: 'marina' });
  await expect.poll(() => rows(page).count()).toBe(1);
  // Adds a date to the status and the page, so that the next user could inherit any of the three.
  await page.getByRole('button', { name: 'Filtrar por data' }).click();
  await page.getByRole('button', { description: 'de' }).click();
  await page.getByRole('button', { name: 'selecione a data' }).click();
  await sandbox.delete('accounts/marina/session');
  const user = page.getByLabel('email or username');
  await comeBackUntil(page, () => user.isVisible());
  expect(await rows(page).count()).toBe(0);
  await user.fill('rafael');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  await expect.poll(() => amounts(page, 2)).toEqual([5, 5]);
  // Both date fields are back to their empty form.
  expect(await page.getByRole('button', { name: 'DD/MM/YYYY' }).count()).toBe(2);
  await page.waitForURL(`${LIST}/`);
});

it('wait for a filter at the counter of a shop', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/', { user: 'osvaldo' });
  await page.locator('.main-nav').getByRole('button', { name: 'Apostas' }).click();
  await filter(page, 'CRIADA:').waitFor();
  // The filters are on the screen by now, so a request sent on opening the list would have had its
  // chance to be counted.
  expect(await sandbox.countRequests(REQUESTS)).toBe(0);
  await filter(page, 'Terminal').click();
  await expect.poll(() => amounts(page, 2)).toEqual([2, 4]);
  // The second filter adds to the first: of the bets of 2 and 4 from the terminal, only that of 2
  // is lost.
  await filter(page, 'Perdida').click();
  await expect.poll(() => amounts(page, 2)).toEqual([2]);
  expect(address(page)).toBe(`${LIST}?filter=lost&creationType=terminal&page=`);
});

it('show a cashier at once what became of a bet without an answer', async () => {
  const { page, sandbox, matches } = await player({ user: 'osvaldo' });
  const bets = page.locator('.main-nav').getByRole('button', { name: 'Apostas' });
  await bets.click();
  await page.getByText('Escolha um filtro').waitFor();
  await filter(page, 'Perdida').click();
  await expect.poll(() => statuses(page)).toEqual(['Perdida']);

  // Goes by a link instead of loading an address, which keeps the app running with whatever it
  // remembers of the list.
  await page.locator('.main-nav').getByRole('link', { name: 'Ao Vivo' }).click();
  await pick(page, matches[0]!);
  await PANEL.open(page, '7');
  // The bet is carried out, but its answer is cut off, so the page can't tell from the answer what
  // became of it.
  await planAnswer(sandbox, { carriedOut: 'first', cut: 0 });
  await PANEL.button(page).click();
  await page.getByRole('button', { name: 'recebido' }).click();
  await page.getByText('verifique o seu histórico').waitFor();
  await page.getByRole('button', { name: 'fechar', exact: true }).click();
  // The pick has been found among the placed bets, and the empty betslip has closed.
  await page.locator('betslip-panel').waitFor({ state: 'detached' });
  await bets.click();
  // A bet just placed isn't a lost one, so the filter chosen before must not hide it.
  await expect.poll(() => amounts(page, 2)).toContain(7);
});

it('have their page where the panel has no place', async () => {
  const { page } = await visitor('/br/minhas-apostas/none/', { user: 'marina', size: '820x1180' });
  const button = page.locator('.main-nav').getByRole('button', { name: 'Apostas' });
  await button.click();
  await expect.poll(() => rows(page).count()).toBe(5);
  await page.goto('/br/ajuda/');
  // Away from the list's own address, the same button shows the bets in place and leaves the
  // address alone.
  await button.click();
  await page.locator('[betslip-my-bets-item]').first().waitFor();
  expect(address(page)).toBe('/br/ajuda/');
});
