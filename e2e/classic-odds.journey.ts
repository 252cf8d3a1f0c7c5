/*
 * Follows the market chosen above a list, and its line, from the odds buttons into the betslip and
 * on to the placed bet. The line is moved in the sandbox before and after the pick, and the page
 * has to show the same value wherever it appears.
 */
import type { Page } from 'playwright-core';
import { openBetslip, PANEL, player } from './betslip';
import { MARKET_CHOICE, type Match, odds, row } from './match-list';
import { FIRST_GENERATION } from './offers';
import { address } from './visitor';

const { edition } = FIRST_GENERATION;
const TOTAL = 'Total de gols';

/**
 * A page can hold several of these choosers; the first stands for them all.
 */
const market = (page: Page) => page.locator(MARKET_CHOICE).first();

async function chooseTotal(page: Page): Promise<void> {
  await market(page).click();
  const sheet = page.getByRole('dialog', { name: 'Escolher o tipo de aposta' });
  await sheet.getByRole('button', { name: TOTAL }).click();
  // The sheet must be gone before the next step, or it could lie over the odds to be pressed.
  await sheet.waitFor({ state: 'hidden' });
}

it('show the market that was chosen, in every list with the same ones', async () => {
  const { page } = await player({ edition });
  await page.goto('/br/ao vivo/?matchTvFilter=false');
  await chooseTotal(page);
  // The choice must leave the address as it was, with its own parameter kept and none added.
  await expect.poll(() => address(page)).toMatch(/^\/br\/ao vivo\/?\?matchTvFilter=false$/);
  for (const path of ['/br/', '/br/ao vivo/']) {
    await page.goto(path);
    await market(page).filter({ hasText: TOTAL }).waitFor();
    await page.locator('.odds.is-line').first().waitFor();
  }
});

it('are bet on with the line that their button shows, wherever it moves', async () => {
  const { page, sandbox, matches } = await player({ edition, user: 'marina', size: '1280x800' });
  const match = matches[0]!;
  await chooseTotal(page);
  const line = row(page, match).locator('.odds.is-line');
  const former = await line.innerText();
  const { markets } = await sandbox.get<Match>(`matches/${match.match_id}`);
  // Finds the market on show by its text: a line of 2.5 becomes "2.5" and is compared with the
  // button. Only primary ones count, as others may share that line.
  const { market_id: id } = markets.find((total) => total.primary_column && String(total.line) === former)!;
  await sandbox.patch(`markets/${id}`, { line: 9.5 });
  await expect.poll(() => line.innerText()).toBe('9.5');

  // Counted from zero, so this is the third of the row's odds, the one for "Menos".
  const less = odds(page, match).nth(2);
  await less.click();
  const betslip = page.locator('betslip-panel');
  await betslip.getByText('Menos de 9.5').waitFor();
  await betslip
    .getByText(await less.innerText(), { exact: true })
    .first()
    .waitFor();
  // Moves the line once more after the pick, so the selection already in the betslip has to
  // follow.
  await sandbox.patch(`markets/${id}`, { line: 10.5 });
  await betslip.getByText('Menos de 10.5').waitFor();
  await expect.poll(() => line.innerText()).toBe('10.5');

  await openBetslip(page);
  await PANEL.button(page).click();
  await PANEL.placed(page).getByRole('button', { name: 'fechar', exact: true }).click();
  await page.getByText('Seu boletim de apostas está vazio.').waitFor();
  await page.getByRole('button', { name: 'Minhas apostas' }).click();
  // The placed bet must carry the line of the moment it was placed, not the 9.5 that was first
  // picked.
  await betslip.getByText('Menos de 10.5').first().waitFor();
});
