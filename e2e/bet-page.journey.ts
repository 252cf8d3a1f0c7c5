/*
 * Checks the page of a single placed bet: it keeps to its own bet whatever opens above it, follows
 * odds and results without a reload, and leads on to combinations, matches and leagues. The
 * journeys that need a loaded bet start with visitBet, which returns once the first pick is there.
 * They then change selections or matches in the sandbox and compare the page with what the
 * operator says about the same bet.
 */
import type { Page } from 'playwright-core';
import { setHidden } from './page-conditions';
import { entry, openBets, openPlacedBets, written } from './placed-bets';
import { address, type Visitor, visitor, type VisitorOptions } from './visitor';

/** Marina's bets, which are the same in every world. */
const COMBINATION = 'K0000880105';
const SINGLE = 'K0000880102';
const SYSTEM = 'K0000880103';
const WON = 'K0000880106';

const pageOf = (uuid: string) => `/br/minhas-apostas/${uuid}/`;
const bet = (page: Page) => page.locator('my-bets-details');
const offer = (page: Page) => page.locator('my-bets-details-early-cashout .offer');
const picks = (page: Page) => page.locator('my-bets-bet-item');

/**
 * Options replace the default as a whole and aren't merged with it: {} gives a visitor without a
 * user, and whoever asks for an edition has to name the user again.
 */
async function visitBet(uuid: string, options: VisitorOptions = { user: 'marina' }): Promise<Visitor> {
  const visit = await visitor(undefined, options);
  await visit.sandbox.post('world', { live: 3, markets: 9 });
  await visit.page.goto(pageOf(uuid), { waitUntil: 'domcontentloaded' });
  await picks(visit.page).first().waitFor();
  return visit;
}

it('shows its own bet all the time, whatever opens above it', async () => {
  const { page } = await visitBet(COMBINATION);
  // The whole text is kept, so that data of another bet shows wherever it might slip in.
  const text = await bet(page).innerText();
  const others = await openBets(page);
  await openPlacedBets(page);
  // Compared only after the single bets in the list have their sums; before that, their data might
  // not have arrived and the comparison would come too early.
  for (const other of others.filter(({ type }) => type === 'single')) {
    await entry(page, other).locator('.bet-sums').waitFor();
  }
  expect(await bet(page).innerText()).toBe(text);

  await page.goto(`${pageOf(COMBINATION)}(modal:bet-detail/${SINGLE})`, { waitUntil: 'domcontentloaded' });
  await page.getByRole('dialog', { name: 'Aposta', exact: true }).getByText('id da aposta: 880102').waitFor();
  await picks(page).first().waitFor();
  expect(await bet(page).innerText()).toBe(text);
  await page.goBack();
  await expect.poll(() => bet(page).innerText()).toBe(text);
});

it('offers what the bet is worth now, also after a time in the background', async () => {
  const { page, sandbox } = await visitBet(SINGLE);
  const { bets } = (await openBets(page)).find(({ uuid }) => uuid === SINGLE)!;
  const selection = `selections/${bets[0]!.betItems[0]!.selection.id}`;
  // Asks the operator at each call and so gives the worth at the current odds. It has to be called
  // after a change, not before.
  const amount = async () => written((await openBets(page)).find(({ uuid }) => uuid === SINGLE)!.earlyAmount);

  await offer(page).waitFor();
  await sandbox.patch(selection, { decimal: 1.5 });
  await offer(page)
    .getByText(await amount())
    .waitFor();

  await setHidden(page, true);
  // Silent and in the background, so the page isn't told of the step from 1.5 to 1.25 and has to
  // ask when it is seen again.
  await sandbox.patch(selection, { decimal: 1.25, silent: true });
  await setHidden(page, false);
  await offer(page)
    .getByText(await amount())
    .waitFor();

  await sandbox.patch(selection, { status: 'suspended' });
  await page.getByText('O Cash-out está inativo').waitFor();
  expect(await offer(page).getByRole('button', { name: 'Pagar' }).isDisabled()).toBe(true);
});

it.each([
  ['its page', SINGLE, ''],
  ['the page of its combinations', SYSTEM, '0/'],
])('tells on %s how it has ended, a moment after the last match', async (_, uuid, path) => {
  const { page, sandbox } = await visitBet(uuid);
  const { bets } = (await openBets(page)).find((placed) => placed.uuid === uuid)!;
  // For the system, 0/ leads to its first group, the pairs. For the single bet nothing is added.
  await page.goto(pageOf(uuid) + path, { waitUntil: 'domcontentloaded' });
  await page.getByText('Aberta').first().waitFor();
  // Puts the outcome 500 ms after the end of the match. A page that asked just once, at that end,
  // would still find the bet open.
  await sandbox.put('outcomes', { delay: 500 });
  // The parts of a system can name the same match repeatedly; the set closes each one once.
  for (const id of new Set(bets.flatMap(({ betItems }) => betItems.map(({ match }) => match.id)))) {
    await sandbox.patch(`matches/${id}`, { status: 'closed' });
  }
  await page.getByText('Devolvida').first().waitFor();
  await page.getByText('Aberta').first().waitFor({ state: 'detached' });
});

it('leads to the combinations of a system, whose page can be loaded by itself', async () => {
  const { page } = await visitBet(SYSTEM);
  await page.getByRole('link', { name: 'Sistema 2/3, 3 Combinações' }).click();
  await page.getByRole('heading', { name: 'combinação 3 de 3' }).waitFor();
  // Three picks in pairs make three combinations of two, hence six rows. The page under 1/ has the
  // one combination of all three.
  expect([address(page), await picks(page).count()]).toEqual([`${pageOf(SYSTEM)}0/`, 6]);
  await page.goto(`${pageOf(SYSTEM)}1/`);
  await page.getByRole('heading', { name: 'combinação 1 de 1' }).waitFor();
  expect(await picks(page).count()).toBe(3);
  await page.getByRole('navigation', { name: 'Você está aqui' }).getByRole('button', { name: SYSTEM }).click();
  await page.waitForURL(pageOf(SYSTEM));
  await picks(page).first().waitFor();
});

it.each(['newest', 'classic'])('leads to its match, sport, region and league in the %s edition', async (name) => {
  const { page } = await visitBet(SINGLE, { user: 'marina', edition: name === 'classic' ? name : undefined });
  // Pairs the position of a button with the number of ids expected in the address: the match at 0
  // has 4, the sport 1, the region 2 and the league 3.
  for (const [position, ids] of [4, 1, 2, 3].entries()) {
    await picks(page).getByRole('button').nth(position).click();
    await page.waitForURL('/br/pre-jogos/**');
    // The ids follow "/--/". The filter drops the empty part after a closing slash, so "7/8/"
    // counts as 2.
    expect(address(page).split('/--/')[1]!.split('/').filter(Boolean)).toHaveLength(ids);
    await page.goBack();
    await picks(page).first().waitFor();
  }
});

it('leads from a match that is over to its sport at least', async () => {
  const { page } = await visitBet(WON);
  await picks(page).getByRole('button').first().click();
  await page.waitForURL('/br/pre-jogos/**');
});

it('has its picks in the order that the user wants', async () => {
  const { page, sandbox } = await visitBet(COMBINATION);
  const names = () => picks(page).locator('.match').allInnerTexts();
  // Sorts by code units, where "É" comes after "Z"; localeCompare would put it next to "E". The
  // first press has to give this order, the second its reverse.
  const sorted = [...(await names())].sort((one, other) => (one < other ? -1 : 1));
  const header = page.getByRole('button', { name: 'evento' });
  await header.click();
  await expect.poll(names).toEqual(sorted);
  await header.click();
  await expect.poll(names).toEqual(sorted.toReversed());
  await page.locator('.headerSortDown').waitFor();

  // Each new offer begins in the order of the matches.
  const { bets } = (await openBets(page)).find(({ uuid }) => uuid === COMBINATION)!;
  await sandbox.patch(`selections/${bets[0]!.betItems[0]!.selection.id}`, { decimal: 1.01 });
  await page.locator('.headerSortDown').waitFor({ state: 'detached' });
});

it('leads home when the operator does not give it out', async () => {
  // Doesn't use visitBet, which would wait for picks that never come.
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('answers', { address: `/op/betslips/details/${SINGLE}`, body: {} });
  await page.goto(pageOf(SINGLE), { waitUntil: 'domcontentloaded' });
  await page.waitForURL('/br/');
});

it('opens for visitors, too, who are offered no cash-out', async () => {
  const { page } = await visitBet(SINGLE, {});
  await page.getByText('Número do bilhete: 880102').waitFor();
  // Asked only after the bet's number has appeared, because count() doesn't wait and gives 0 on a
  // page that is still empty.
  expect(await offer(page).count()).toBe(0);
});
