/*
 * Checks that the browser's back button first closes what lies over a phone's page, one layer at a
 * press, and changes the page only when nothing is left to close. Both tests visit a second
 * section first, so that there is a page to go back to.
 */
import type { Page } from 'playwright-core';
import { keypad, openBetslip, PANEL, pick, player, pressKeys, stakeField } from './betslip';
import { address } from './visitor';

const menu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true });
const openMenu = (page: Page) => page.locator('.side-menu.is-active');
const go = (page: Page, section: string) => page.getByRole('link', { name: section, exact: true }).click();

it("closes what lies over a phone's page, and only then leads back", async () => {
  const { page, matches } = await player({});
  await go(page, 'Esportes');
  await page.waitForURL('/br/pre-jogos/');
  await go(page, 'Ao Vivo');
  await pick(page, matches[0]!, matches[1]!);
  await openBetslip(page);
  await pressKeys(page, stakeField(page), '25');
  await page.goBack();
  await keypad(page).waitFor({ state: 'detached' });
  // The press has closed only the keypad; the typed stake is kept.
  await stakeField(page).filter({ hasText: '25.00' }).waitFor();

  await PANEL.button(page).click();
  const signIn = page.getByRole('dialog').filter({ has: page.locator('input[type=password]') });
  await signIn.waitFor();
  await page.goBack();
  await signIn.waitFor({ state: 'detached' });
  await stakeField(page).waitFor();
  await page.goBack();
  await page.locator('betslip-panel .betslip').waitFor({ state: 'detached' });

  await menu(page).click();
  await openMenu(page).waitFor();
  await page.goBack();
  await openMenu(page).waitFor({ state: 'detached' });
  // Four presses have closed keypad, sign-in, betslip and menu, and the address is still the same.
  // The fifth leaves the page.
  expect(address(page)).toBe('/br/ao vivo/');
  await page.goBack();
  await page.waitForURL('/br/pre-jogos/');
});

it('leads back with one press once the user has closed it, and after a reload', async () => {
  const { page } = await player({ user: 'marina' });
  await go(page, 'Esportes');
  await page.waitForURL('/br/pre-jogos/');
  // However the menu was closed, it must leave no entry behind in the history that would swallow
  // the next press.
  for (const close of [() => menu(page).click(), () => page.reload()]) {
    await menu(page).click();
    await openMenu(page).waitFor();
    await close();
    await openMenu(page).waitFor({ state: 'detached' });
    // Before the app has started nobody hears of a press.
    await page.getByRole('heading', { name: 'Recomendado' }).waitFor();
    await page.goBack();
    await page.waitForURL('/br/ao vivo/');
    // Back to where the round began, as the second way of closing starts from the same page.
    await page.goForward();
    await page.waitForURL('/br/pre-jogos/');
  }
});
