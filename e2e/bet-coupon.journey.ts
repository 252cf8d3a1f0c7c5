import type { Page } from 'playwright-core';
import { openBetslip, pick, player, quickBet, stakeField } from './betslip';
import { breakDown } from './page-conditions';
import { ENTRY, openBets, payouts } from './placed-bets';
import { type Visitor, visitor, type VisitorOptions } from './visitor';

/** Marina's bets, which are the same in every world. */
const SINGLE = 'K0000880102';
const SYSTEM = 'K0000880103';
const COMBINATION = 'K0000880105';

const DETAILS = '/op/betslips/details/';
const coupon = (page: Page) => page.getByRole('dialog', { name: 'Aposta', exact: true });
const copy = (page: Page) => coupon(page).getByRole('button', { name: 'adicionar ao boletim de apostas' });
const picks = (page: Page) => page.locator('betslip-panel bet-row');

async function visitSmallWorld(path: string, options?: VisitorOptions): Promise<Visitor> {
  const visit = await visitor(undefined, options);
  await visit.sandbox.post('world', { live: 3, markets: 9 });
  await visit.page.goto(path, { waitUntil: 'domcontentloaded' });
  return visit;
}

it('shows what a cash-out has paid, and leads back to the page before', async () => {
  const { page, sandbox } = await visitSmallWorld('/br/ajuda/', { user: 'marina' });
  const bet = (await openBets(page)).find(({ uuid }) => uuid === SINGLE)!;
  await ENTRY.open(page, bet);
  await ENTRY.button(page, bet).click();
  await coupon(page).getByTitle('Cashout Antecipado').waitFor();
  const [paid] = await payouts(sandbox);
  await coupon(page)
    .getByText(`${paid!.toFixed(2)} BRL`)
    .waitFor();
  await coupon(page).getByRole('button', { name: 'fechar' }).click();
  await page.waitForURL('/br/ajuda/');
  expect(await coupon(page).count()).toBe(0);
});

it('sums up several bets once all of them are there', async () => {
  const { page, sandbox } = await visitSmallWorld('/br/ajuda/', { user: 'marina' });
  const missing = { address: DETAILS + COMBINATION, status: 502 };
  await sandbox.post('answers', missing);
  await page.goto(`/br/ajuda/(modal:bet-detail/${SINGLE}|${COMBINATION})`, { waitUntil: 'domcontentloaded' });
  await coupon(page).getByText(`id da aposta: 880102`).waitFor();
  const retry = coupon(page).getByRole('button', { name: 'Tentar novamente' });
  await retry.waitFor();
  const sum = coupon(page).getByText('Resumo do saque');
  expect(await sum.count()).toBe(0);
  await retry.click();
  await sum.waitFor();
  await coupon(page).getByText(`id da aposta: 880105`).waitFor();
});

it('opens the combinations of a system, and leads back to their sizes', async () => {
  const { page } = await visitSmallWorld(`/br/ajuda/(modal:bet-detail/${SYSTEM})`, { user: 'marina' });
  const doubles = coupon(page).locator('section').filter({ hasText: 'Sistema 2/3, 3 Combinações' });
  await doubles.getByRole('button', { name: 'ver detalhes' }).click();
  await coupon(page).getByText('combinação: 3 de 3').waitFor();
  await coupon(page).getByRole('button', { name: 'voltar' }).click();
  await doubles.waitFor();
});

describe('a shared bet', () => {
  it.each([undefined, 'classic'])('can be played by everybody (edition %s)', async (edition) => {
    const { page } = await visitSmallWorld(`/br/share-bet/${COMBINATION}`, { edition });
    await copy(page).click();
    await coupon(page).waitFor({ state: 'hidden' });
    await openBetslip(page);
    await expect.poll(() => picks(page).count()).toBe(4);
    await page.locator('betslip-panel').getByRole('button', { name: 'combinada', pressed: true }).waitFor();
  });

  it('brings its stake along, in place of what was in the betslip, but not before the offer answers', async () => {
    const { page, matches } = await player({});
    await pick(page, matches[0]!);
    await page.goto(`/br/share-bet/${SYSTEM}`, { waitUntil: 'domcontentloaded' });
    await quickBet(page).waitFor();
    await copy(page).waitFor();
    const repair = await breakDown(page, '/op/offer/');
    await copy(page).click();
    await page.getByText('Problema de conexão', { exact: true }).waitFor();
    expect(await quickBet(page).count()).toBe(1);

    repair();
    await copy(page).click();
    await coupon(page).waitFor({ state: 'hidden' });
    await openBetslip(page);
    await stakeField(page).filter({ hasText: '40.00' }).waitFor();
    expect(await picks(page).count()).toBe(3);
  });
});
