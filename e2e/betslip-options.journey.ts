/*
 * Browser journeys through the choices a user has around the betslip: how to treat changed odds,
 * the form in which odds are shown, the highest stake and the clearing of picks. The tests set up
 * matches and odds through the sandbox, act on the page, and read the result from visible text or
 * from the stakes booked in the sandbox. Waits for a visible sign stand between a change in the
 * sandbox and the step that relies on it, because the page learns of the change later.
 */
import type { Page } from 'playwright-core';
import { answerOddsQuestion, paidStakes, PANEL, pick, player, stakeField } from './betslip';
import { kiosk } from './kiosk';
import { type Match, odds } from './match-list';
import { visitor } from './visitor';

const ticket = (page: Page) => page.getByRole('dialog', { name: 'Sua aposta foi realizada.' });
/**
 * The name matches without regard to case and the click is strict, so exactly one such button may
 * stand in an open dialog.
 */
const closePanel = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();

it('asks at the first change of the odds what to do with such changes, and does so from then on', async () => {
  const { page, sandbox, matches } = await player();
  const [selection] = await pick(page, matches[0]!);
  const setOdds = (decimal: number, silent = false) =>
    sandbox.patch(`selections/${selection!.selection_id}`, { decimal, silent });
  await PANEL.open(page);
  // Shows that the button works before the odds change, so that its being disabled further down
  // comes from the question.
  expect(await PANEL.button(page).isEnabled()).toBe(true);
  await closePanel(page);
  await setOdds(3);
  await page.locator('.odds.is-active').filter({ hasText: '3' }).waitFor();

  await PANEL.open(page);
  await page.getByRole('group', { name: 'as cotações foram alteradas' }).waitFor();
  await page.getByText('Escolha o que fazer quando as odds mudam').waitFor();
  // This check looks once and does not wait. It relies on the two waits above, which prove that
  // the question is there.
  expect(await PANEL.button(page).isDisabled()).toBe(true);
  await page.setViewportSize({ width: 320, height: 640 });
  // The layout settles some time after the resize, hence the poll. A top edge below 600 leaves
  // more than 40 of the 640 pixels for the button.
  await expect.poll(async () => (await PANEL.button(page).boundingBox())!.y).toBeLessThan(600);
  // A pick stays in sight.
  await page.locator('betslip-panel bet-row').getByRole('button').last().click({ trial: true });

  // Folded, it stays so when the odds change again, and the next press closes the betslip.
  await closePanel(page);
  await setOdds(3.5);
  // The stake of 10 at odds of 3.5 gives 35.00, which proves that the new odds have reached the
  // open panel.
  await page.locator('.betslip-place').getByText('35.00').waitFor();
  await page.getByRole('button', { name: 'as cotações foram alteradas', expanded: false }).waitFor();
  await PANEL.button(page).getByText('as cotações foram alteradas').waitFor();
  await closePanel(page);
  // Without this wait, openBetslip could find the old panel still visible, take it for an open one
  // and never press the bar.
  await page.locator('betslip-panel').waitFor({ state: 'detached' });
  await PANEL.open(page);
  await answerOddsQuestion(page, 'aceitar apenas mudanças maiores nas odds');

  // From 3.5 to 4 the odds rise, which the answer above accepts: one press places the bet, and the
  // ticket shows 10 × 4 = 40.00.
  await setOdds(4, true);
  await PANEL.button(page).click();
  await ticket(page).getByText('40.00 BRL').waitFor();
  await ticket(page).getByRole('button', { name: 'manter seleções' }).click();
  // From 4 to 2 the odds fall, so the same press asks for a confirmation instead. The single stake
  // of 10 below belongs to the first bet.
  await setOdds(2, true);
  await PANEL.button(page).click();
  await PANEL.button(page).filter({ hasText: 'confirmar' }).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);

  await page.reload();
  await PANEL.open(page);
  await page.getByRole('button', { name: 'configurações só odds maiores' }).waitFor();
});

it('asks nothing on a kiosk when the odds change that were just placed: the way to the money stays free', async () => {
  const { page, sandbox, money, insert } = await kiosk();
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  const [selection] = await pick(page, match);
  await insert(50);
  await money.filter({ hasText: '50.00' }).waitFor();
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  await ticket(page).waitFor();
  // The change comes while the ticket is still open, and the next wait makes sure that the page
  // has it before the ticket is closed.
  await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: 71 });
  await odds(page, match).first().filter({ hasText: '71' }).waitFor();
  await ticket(page).getByRole('button', { name: 'fechar', exact: true }).click();
  // A click waits until nothing covers its target, so a question laid over the page would make
  // this step time out.
  await money.click();
  await money.getByText('pagando…').waitFor();
});

it('brings that question into sight where a phone on its side shows only the button below the picks', async () => {
  const { page, sandbox, matches } = await player({ user: 'marina', size: '667x375' });
  const [selection] = await pick(page, ...matches.slice(0, 2));
  await PANEL.open(page);
  // Scrolls down to the button first, so that the question has to be brought into view by the page
  // itself.
  await PANEL.button(page).scrollIntoViewIfNeeded();
  await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: 3 });
  const answer = page.getByRole('radio', { name: 'não aceitar mudanças nas odds' });
  // Measures the parent of the radio button, which is also what answerOddsQuestion clicks. An
  // answer that is missing or has no box gives -1 and so false, and the poll goes on. At a height
  // of 375, a top edge below 330 leaves more than 45 pixels for it.
  const isInSight = async () => {
    const { y = -1 } =
      (await answer
        .locator('..')
        .boundingBox({ timeout: 1000 })
        .catch(() => null)) ?? {};
    return y > 0 && y < 330;
  };
  await expect.poll(isInSight).toBe(true);
  await answerOddsQuestion(page);
  await PANEL.button(page).click();
  await ticket(page).waitFor();
});

it('shows all odds in another form, and keeps it', async () => {
  const { page, sandbox, matches } = await player();
  await sandbox.patch(`selections/${matches[0]!.markets[0]!.selections[0]!.selection_id}`, { decimal: 2.5 });
  await page.goto('/br/ao vivo/(modal:betslip-settings)');
  await page.getByRole('radio', { name: 'Americano' }).locator('..').click();
  // Decimal odds of 2.5 win 1.5 times the stake, which is 150 on 100 in the American form.
  const first = page.locator('match-row .odds').filter({ hasText: '150' }).first();
  await first.waitFor();
  // Counts at once without waiting, which is sound here because the odds behind the settings have
  // already changed.
  expect(await page.getByRole('button', { name: 'Fechar' }).count()).toBe(0);
  await page.getByRole('radio', { name: 'não aceitar mudanças nas odds' }).locator('..').click();
  await page.getByRole('button', { name: 'salvar' }).click();
  await page.waitForURL('/br/ao%20vivo/');
  // After a reload the list can show 150 only if the choice was stored.
  await page.reload();
  await first.waitFor();
});

it('takes the limit as stake, tells of a pick too many, and is emptied once the user is sure', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Nine matches leave one over after eight picks. The list that player sets up has three, too few
  // for this.
  await sandbox.post('world', { live: 9, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  await page.goto('/br/ao vivo/');
  await pick(page, ...matches.slice(0, 8));
  await PANEL.open(page);
  await page.getByRole('button', { name: 'aposta máx' }).click();
  await stakeField(page).filter({ hasText: '500.00' }).waitFor();
  await page.getByRole('button', { name: 'sistema' }).click();
  await closePanel(page);

  // Clicks directly instead of calling pick, which would wait for the odds to become active. This
  // ninth pick must be refused.
  await odds(page, matches[8]!).first().click();
  await page.locator('mat-snack-bar-container').getByText('O limite de apostas para este tipo de bilhete').waitFor();
  expect(await page.locator('.odds.is-active').count()).toBe(8);

  await PANEL.open(page);
  const clear = async (answer: string) => {
    await page.getByRole('button', { name: 'limpar tudo' }).click();
    const question = page.getByRole('dialog').filter({ hasText: 'Você realmente deseja remover todas as seleções' });
    await question.getByRole('button', { name: answer, exact: true }).click();
    await question.waitFor({ state: 'detached' });
  };
  await clear('Eu discordo, não, obrigado');
  expect(await page.locator('betslip-rate').count()).toBe(8);
  await clear('Sim, eu concordo');
  // The locator is resolved anew at each look, so its first match is gone only when no active odds
  // are left.
  await page.locator('.odds.is-active').first().waitFor({ state: 'detached' });
});
