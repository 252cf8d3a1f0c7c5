/*
 * Plays a cashier at a terminal who collects the money for a bet while odds change or a pick is
 * suspended. Each test starts from till(), presses the button of the betslip and answers a dialog
 * that names the sum. The sandbox makes its change before that dialog or while it is open, and the
 * tests compare what is placed and paid with what the dialogs say.
 */
import type { Page } from 'playwright-core';
import { answerOddsQuestion, type Player, paidStakes, pick, placements, player } from './betslip';

interface Till extends Player {
  setOdds(decimal: number): Promise<unknown>;
}

const button = (page: Page) => page.locator('virtual-keyboard betslip-place-bet-button').getByRole('button');
const question = (page: Page) => page.getByRole('dialog', { name: 'Favor coletar a soma 10.00 BRL' });
/**
 * Without exact, a name would also match buttons that merely contain it.
 */
const answer = (page: Page, name: string) => question(page).getByRole('button', { name, exact: true }).click();
const oddsQuestion = (page: Page) => page.getByRole('dialog', { name: 'Configurações' });
const odds = (page: Page, decimal: string) => page.locator('betslip-rate').filter({ hasText: decimal }).waitFor();

/** A cashier with a pick at 5.10. */
async function till(): Promise<Till> {
  const visit = await player({ user: 'camila', edition: 'terminal', size: '1080x1920' });
  const { page, sandbox, matches } = visit;
  const { selection_id: id } = matches[0]!.markets[0]!.selections[0]!;
  const setOdds = (decimal: number) => sandbox.patch(`selections/${id}`, { decimal });
  // Set before the page loads, so that the pick starts from known odds.
  await setOdds(5.1);
  await page.goto('/br/ao vivo?machine=sellpoint-1');
  await pick(page, matches[0]!);
  await odds(page, '5.10');
  return { ...visit, setOdds };
}

it('bets at the odds for which the customer has paid, or asks when they have changed meanwhile', async () => {
  const { page, sandbox, setOdds } = await till();
  await setOdds(6);
  await oddsQuestion(page).waitFor();
  await answerOddsQuestion(page);
  await button(page).click();
  await question(page).waitFor();
  await setOdds(1.2);
  // The page has to know the new odds before the money is confirmed, or the answer could overtake
  // the change.
  await odds(page, '1.20');
  await answer(page, 'recebido');
  await page.getByText('Uma ou mais taxas foram modificadas').waitFor();
  // Exactly one placement with whatever content, and no paid stake: the attempt at the old odds
  // was made, but took no money.
  expect([await placements(sandbox), await paidStakes(sandbox, 'camila')]).toMatchObject([[{}], []]);

  await button(page).filter({ hasText: 'confirmar' }).click();
  // A stake of 10 at 1.20 gives 12.00, so the bet stands at the odds confirmed last.
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).getByText('12.00 BRL').waitFor();
  expect(await paidStakes(sandbox, 'camila')).toEqual([10]);
});

it('asks a cashier about changed odds after the question for the money, and places nothing before', async () => {
  const { page, sandbox, setOdds } = await till();
  await button(page).click();
  await question(page).waitFor();
  await setOdds(1.2);
  await odds(page, '1.20');
  // The odds on the page have changed by now, so a question that came too early would be counted
  // here.
  expect(await oddsQuestion(page).count()).toBe(0);
  await answer(page, 'recebido');
  await oddsQuestion(page).waitFor();
  await answerOddsQuestion(page);
  expect(await placements(sandbox)).toEqual([]);

  await button(page).click();
  await answer(page, 'recebido');
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).getByText('12.00 BRL').waitFor();
  expect(await paidStakes(sandbox, 'camila')).toEqual([10]);
});

it('shows a cashier who has counted the money which pick was suspended, and takes the bet when it is back', async () => {
  const { page, sandbox, matches } = await till();
  // These are the matches at 1 and 2, as till() has picked the one at 0. The second of them is the
  // one to be suspended.
  const [, last] = await pick(page, ...matches.slice(1, 3));
  const setStatus = (status: string) => sandbox.patch(`selections/${last!.selection_id}`, { status });
  await button(page).click();
  await question(page).waitFor();
  await setStatus('suspended');
  const notice = page.getByText('A seleção está suspensa no momento.');
  await notice.waitFor();
  await answer(page, 'recebido');
  const isInSight = () =>
    notice.evaluate((text) => {
      const { x, y } = text.getBoundingClientRect();
      // Looks up what lies 5 pixels inside the notice's corner. If a dialog covers the notice,
      // that is another element, and outside the window it is null; both give false.
      return text.contains(document.elementFromPoint(x + 5, y + 5));
    });
  await expect.poll(isInSight).toBe(true);
  expect(await page.getByRole('dialog', { name: 'Favor coletar a soma' }).isVisible()).toBe(false);

  await setStatus('open');
  await notice.waitFor({ state: 'detached' });
  await button(page).click();
  await answer(page, 'recebido');
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).waitFor();
  expect(await paidStakes(sandbox, 'camila')).toEqual([10]);
  // The money was confirmed twice, but the drawer may open for the placed bet alone.
  expect(await page.evaluate(() => window.scriptedTerminal!.drawerOpenings)).toBe(1);
});
