/*
 * Checks the panel that lists a user's placed bets and, where both have to agree, the page of all
 * bets. The journeys go through loading in steps, filters, closing layer by layer, bets that
 * arrive or end while the list is open, and failing requests. Many start with openPanel and then
 * choose the tab of open or closed bets, which can send a request of its own, so planned answers
 * have to be in place before that press. Marina's account brings its bets along; others are placed
 * on the way.
 */
import type { Page } from 'playwright-core';
import { setTimeout as pause } from 'node:timers/promises';
import { PANEL, pick, planAnswer, player, QUICK_BET, typeStake } from './betslip';
import { countCashouts, ENTRY, entry, openBets, openPlacedBets, type PlacedBet, placedBets } from './placed-bets';
import { type Visitor, visitor, type VisitorOptions } from './visitor';

/**
 * A part of the name is enough, so "abrir" still finds its tab when that shows a number as well.
 */
const tab = (page: Page, name: string) => page.getByRole('group', { name: 'Apostas' }).getByRole('button', { name });
const entries = (page: Page) => page.locator('[betslip-my-bets-item]');
const list = (page: Page) => page.locator('.betslip-scroll-content--my-bets');

/**
 * The options are merged over the default user, so an edition or a size can be given alone.
 */
async function openPanel(options: VisitorOptions = {}): Promise<Visitor> {
  const visit = await visitor('/br/ajuda/', { user: 'marina', ...options });
  await openPlacedBets(visit.page);
  return visit;
}

it.each([undefined, 'classic'])('brings more bets when the user scrolls (edition %s)', async (edition) => {
  const { page } = await openPanel({ edition });
  await tab(page, 'abrir').click();
  // The bets come in portions of five, so the sixth open one has to wait for the scrolling.
  await expect.poll(() => entries(page).count()).toBe(5);
  // The last entry must have its content before the scroll, since its height still grows until
  // then.
  await entries(page).last().locator('.sb-bet-status').first().waitFor();
  await list(page).evaluate((element) => element.scrollTo(0, element.scrollHeight));
  await expect.poll(() => entries(page).count()).toBe(6);
});

it('fills a high screen, where nobody can scroll', async () => {
  // Five entries don't fill 1600 pixels, so no scroll event can ask for the sixth. The panel has
  // to fetch it unasked.
  const { page } = await openPanel({ size: '820x1600' });
  await tab(page, 'fechado').click();
  await expect.poll(() => entries(page).count()).toBe(6);
});

it.each([
  [undefined, 320, 568],
  ['android', 430, 844],
] as const)(
  'closes by a late second press where it was opened (edition %s, %i × %i)',
  async (edition, width, height) => {
    const { page, sandbox } = await visitor('/br/ajuda/', { user: 'marina', edition, size: `${width}x${height}` });
    const opener = page.locator('.main-nav').getByRole('button', { name: 'Apostas' });
    // While the app starts, something else lies there.
    await opener.click({ trial: true });
    const { x, y } = (await opener.boundingBox())!;
    // Two places on the button, or on the screen's lower right corner, are taken by coordinates,
    // so that the second tap meets whatever the open panel has put there.
    for (const press of [() => page.touchscreen.tap(x + 2, y + 2), () => page.touchscreen.tap(width - 2, height - 2)]) {
      await press();
      await page.getByRole('button', { name: 'sacar tudo' }).waitFor();
      // Late enough for the second press to count as meant, and not as the rest of a double tap.
      await pause(800);
      await press();
      await page.locator('betslip-panel').waitFor({ state: 'detached' });
      await pause(800);
    }
    // Neither place may have turned a press meant for closing into a cash-out.
    expect(await countCashouts(sandbox)).toBe(0);
  },
);

it('narrows closed bets by their result and their days', async () => {
  const { page } = await openPanel();
  await tab(page, 'fechado').click();
  // The number is that of the bets listed at the moment: 5 after the first portion, 3 when only
  // lost ones are left, and 0 once the days rule out all of them.
  await page.getByRole('button', { name: 'filtrar apostas fechadas (5)' }).click();
  const sheet = page.getByRole('dialog', { name: 'filtrar apostas fechadas' });
  await sheet.getByRole('button', { name: 'perdido' }).click();
  await sheet.getByRole('button', { name: 'filtrar apostas fechadas' }).click();
  await expect.poll(() => entries(page).locator('.is-lost').count()).toBe(3);
  expect(await entries(page).count()).toBe(3);

  await page.getByRole('button', { name: 'filtrar apostas fechadas (3)' }).click();
  await sheet.getByRole('button', { description: 'data para' }).click();
  const calendar = page.getByRole('dialog', { name: 'data para' });
  // Each closes the calendar first.
  const waysOut = [
    () => page.mouse.click(10, 10),
    () => page.keyboard.press('Escape'),
    () => calendar.getByRole('button', { name: 'Fechar' }).click(),
    () => calendar.getByRole('button', { name: 'data para' }).click(),
  ];
  // The calendar is open when a turn begins and is opened again at its end. After the fourth way
  // out it is therefore ready for the choice of a day below.
  for (const leave of waysOut) {
    await calendar.waitFor();
    await leave();
    await sheet.getByRole('button', { description: 'data para' }).click();
  }
  // Moves the end of the period back by a month, which leaves all the closed bets outside it.
  await calendar.getByRole('button', { name: 'mês anterior' }).click();
  await calendar.getByRole('button', { name: 'selecione a data' }).click();
  await sheet.getByRole('button', { name: 'filtrar apostas fechadas' }).click();
  await page.getByText('Desculpe, você não tem apostas fechadas').waitFor();

  await page.getByRole('button', { name: 'filtrar apostas fechadas (0)' }).click();
  await sheet.waitFor();
  await page.mouse.click(10, 10);
  await sheet.waitFor({ state: 'hidden' });
});

it('looks for closed bets of one result on later pages, too', async () => {
  // So small that the first page is higher than the screen.
  const { page, sandbox } = await openPanel({ size: '390x480' });
  const bets = await placedBets(page, 'closed');
  const isWon = ({ status }: PlacedBet) => status.label === 'won';
  // Makes a first page without a single won bet, whose next_key names a won one. The result looked
  // for can thus only come with a further page. Because of exact, requests with any other address
  // are answered as usual.
  await sandbox.post('answers', {
    address: '/op/betslips/?limit=5&status=closed',
    exact: true,
    body: { data: bets.filter((bet) => !isWon(bet)), next_key: bets.findLast(isWon)!.id },
  });
  await tab(page, 'fechado').click();
  await page.getByRole('button', { name: 'filtrar apostas fechadas' }).click();
  const sheet = page.getByRole('dialog', { name: 'filtrar apostas fechadas' });
  await sheet.getByRole('button', { name: 'won' }).click();
  await sheet.getByRole('button', { name: 'filtrar apostas fechadas' }).click();
  // After the filter the list is empty and can't be scrolled, so the panel has to go on to the
  // next page by itself.
  await entries(page).locator('.is-won').waitFor();
});

it('tells which picks of a combination were live', async () => {
  const { page } = await openPanel();
  await page.getByRole('button', { name: 'detalhes', expanded: false }).first().click();
  const picks = page.locator('.betslip-dropdown.is-open placed-pick');
  // Both counts are polled as a pair, so they have to be right at the same time: three picks, one
  // of them live.
  await expect.poll(async () => [await picks.count(), await picks.filter({ hasText: 'LIVE' }).count()]).toEqual([3, 1]);
});

it.each([
  ['browser', (page: Page) => page.goBack()],
  ['phone', (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')))],
] as const)(
  "shows each combination of a system on request; the %s's back button closes layer by layer",
  async (_, back) => {
    const { page } = await openPanel();
    const doubles = page.locator('.betslip-entry').filter({ hasText: 'Sistema 2/3, 3 Combinações' }).last();
    await doubles.getByRole('button', { name: 'ver detalhes' }).click();
    await page.getByText('combinação 3 de 3').waitFor();
    // Opened and closed once by its own button before the steps back. If that left an entry in the
    // history, one of the steps below would close nothing.
    await page.locator('betslip-my-bets-systems').getByRole('button', { name: 'fechar' }).click();
    await page.getByText('combinação 3 de 3').waitFor({ state: 'detached' });

    await doubles.getByRole('button', { name: 'ver detalhes' }).click();
    await page.locator('betslip-my-bets-systems').getByRole('button', { name: 'pagamento possível' }).first().click();
    // From the top layer to the bottom one. Waiting for each layer first makes sure that the step
    // before didn't close two at once.
    for (const layer of [
      page.getByRole('dialog', { name: 'como são calculados' }),
      page.locator('betslip-my-bets-systems'),
      page.locator('betslip-panel .betslip'),
    ]) {
      await layer.waitFor();
      await back(page);
      await layer.waitFor({ state: 'detached' });
    }
  },
);

it('names what a system may pay as its ticket did', async () => {
  const { page, matches } = await player();
  await pick(page, ...matches);
  await PANEL.open(page);
  await page.getByRole('button', { name: 'sistema' }).click();
  await page.getByRole('checkbox', { name: '2/3' }).click();
  await typeStake(page, '9');
  await PANEL.button(page).click();
  const ticket = PANEL.placed(page);
  // What the ticket promises is the measure for the coupon, the entry in the list and the
  // explanation of the winnings.
  const promised = await ticket.locator('.is-total dd').first().innerText();
  expect(promised).toMatch(/^\d+\.\d\d BRL$/);
  // parseFloat stops at the space: "122.50 BRL" gives 122.5, which is then written as 122,50.
  // Without the two digits it would be 122,5 and match nothing.
  const inPortuguese = Number.parseFloat(promised).toLocaleString('pt-BR', { minimumFractionDigits: 2 });
  // The newest bet comes first, so this is the one just placed.
  const [bet] = await openBets(page);

  await page.goto(`/br/ajuda/(modal:bet-detail/${bet!.uuid})`, { waitUntil: 'domcontentloaded' });
  await page.getByRole('dialog', { name: 'Aposta', exact: true }).getByText(`${inPortuguese} BRL`).waitFor();
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  await openPlacedBets(page);
  await tab(page, 'abrir').click();
  await entry(page, bet!).getByText(`${inPortuguese} BRL`).waitFor();
  await entry(page, bet!).getByRole('button', { name: 'pagamento possível' }).click();
  // The explanation writes the sum with a point, as the ticket does, so the text is compared
  // unchanged.
  await page.getByRole('dialog').locator('.is-total', { hasText: promised }).waitFor();
});

it('has a quick bet as soon as it is taken, also when the user was here before', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await QUICK_BET.open(page, '7');
  // Holds back the answer to the bet, so that the list is opened and loaded while the bet is still
  // under way.
  await planAnswer(sandbox, { hang: true });
  await QUICK_BET.button(page).click();
  await openPlacedBets(page);
  await tab(page, 'abrir').filter({ hasText: '6' }).click();
  await expect.poll(() => entries(page).count()).toBe(5);
  await sandbox.post('answers/release');
  await page.getByText('aposta foi feita', { exact: true }).waitFor();
  // The list was loaded without this bet and has to take it in at the top, while the number on the
  // tab goes from 6 to 7.
  await entries(page).first().filter({ hasText: '7,00 BRL' }).waitFor();
  await tab(page, 'abrir').filter({ hasText: '7' }).waitFor();
});

it('tells how a bet has ended, and so does the list of all bets', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('world', { live: 3, markets: 9 });
  await page.goto('/br/minhas-apostas/', { waitUntil: 'domcontentloaded' });
  // Two live single bets, one for the page and one for the panel, as a bet can end only once.
  const [bet, other] = (await openBets(page)).filter(({ type, isLive }) => type === 'single' && isLive);
  const close = ({ bets }: PlacedBet) =>
    sandbox.patch(`matches/${bets[0]!.betItems[0]!.match.id}`, { status: 'closed' });
  // The outcome takes longer than the end of the offer.
  await sandbox.put('outcomes', { delay: 500 });
  // Found by the id in its link, which stays the same while the status changes.
  const row = page.locator(`.my-bets-row[href*=${bet!.uuid}]`);
  await row.filter({ hasText: 'Aberta' }).waitFor();
  await close(bet!);
  // Any of the three results will do; what counts is that the row no longer says "Aberta".
  await row.filter({ hasText: /Ganha|Perdida|Devolvida/ }).waitFor();

  await openPlacedBets(page);
  await tab(page, 'abrir').click();
  await entry(page, other!).locator('.sb-bet-status').waitFor();
  await close(other!);
  // Among the open bets, one that has ended leaves the list instead of changing its status.
  await entry(page, other!).waitFor({ state: 'detached' });
});

it('offers another try when its bets could not load', async () => {
  const { page, sandbox } = await openPanel();
  // Fails a single time, so the second try gets the real bets.
  await sandbox.post('answers', { address: '/op/betslips/?limit=5&status=closed', exact: true, status: 500 });
  await tab(page, 'fechado').click();
  await page.getByText('Não foi possível carregar as apostas.').waitFor();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect.poll(() => entries(page).count()).toBe(5);
});

it.each([
  ['panel', '/br/ajuda/', '/op/betslips/?', { delay: 3000, times: 99 }],
  ['page', '/br/minhas-apostas/', '/op/betslips/paginated/', { delay: 3000, times: 99 }],
  ['panel', '/br/ajuda/', '/op/betslips/?early_cashout=1', { hang: true }],
  ['page', '/br/minhas-apostas/', '/op/betslips/paginated/', { hang: true }],
])(
  'has its bets on a line that breaks more often than it answers (%s, %s, %s, %o)',
  async (place, path, address, answer) => {
    // Starts on another page with the panel closed, so that the answers are planned before the
    // place under test asks for its bets.
    const { page, sandbox } = await visitor('/br/ajuda/', { user: 'marina' });
    await sandbox.post('answers', { address, ...answer });
    await page.goto(path, { waitUntil: 'domcontentloaded' });
    if (place === 'panel') {
      await page.locator('.main-nav').getByRole('button', { name: 'Apostas' }).click();
    }
    const bets = entries(page).locator('.sb-bet-status').or(page.locator('.my-bets-row'));
    // Begins to wait before the breaks start and is awaited after them. The timer is cleared in
    // finally, so it also stops when the bets never come.
    const isThere = bets.first().waitFor();
    // The line breaks each second, while a delayed answer takes three. Whoever dropped the request
    // at each break and began anew would never get one; a request that hangs, on the other hand,
    // has to be given up at some time.
    const breaks = setInterval(() => void sandbox.post('sockets/drop', { address: '/op/sockets/' }), 1000);
    await isThere.finally(() => clearInterval(breaks));
  },
);

it('opens on the first bet of a user who had none before', async () => {
  const { page, matches } = await player({ user: 'otavio' });
  await page.locator('.main-nav').getByRole('button', { name: 'Apostas' }).click();
  // Without an open bet, the panel shows the closed ones, of which there are none either.
  await page.getByText('Desculpe, você não tem apostas fechadas').waitFor();
  await ENTRY.leave(page);
  await QUICK_BET.pick(page, matches[0]!);
  await QUICK_BET.open(page, '10');
  await QUICK_BET.button(page).click();
  await QUICK_BET.placed(page).waitFor();
  // The panel was last seen empty, and has to find the new bet without a reload.
  await openPlacedBets(page);
});
