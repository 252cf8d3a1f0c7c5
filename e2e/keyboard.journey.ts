/*
 * Walks through the site by keyboard alone or nearly so, and checks where the focus lands. The
 * journeys cover the skip links, the bars that could hide a focused element, and the menu, search,
 * sign-in and dialogs that take the focus and give it back. They press keys through press and
 * compare with focused, after waiting for the parts that a key is to reach, because a Tab pressed
 * too early would pass them by.
 */
import type { Page } from 'playwright-core';
import { PANEL, pick, player } from './betslip';
import { ENTRY, openBets, take } from './placed-bets';
import { visitor } from './visitor';

/**
 * Joined by and(), it says that an element has the focus itself; looked up inside a locator, that
 * the focus is somewhere within it.
 */
const focused = (page: Page) => page.locator(':focus');

async function press(page: Page, key: string, times = 1): Promise<void> {
  for (let time = 0; time < times; time++) {
    await page.keyboard.press(key);
  }
}

it('leads by the first two links of a page to its content and to the navigation', async () => {
  const { page } = await visitor('/br/', { size: '1280x800' });
  // They come when the first page stands.
  const links = page.locator('skip-links a');
  await links.first().waitFor();
  // The offers come first in the content.
  const offers = page.locator('cms-main-slider-wrapper');
  // The link must exist before the keys are pressed, or the Tab after the jump would land further
  // down.
  await offers.getByRole('link').first().waitFor();
  await press(page, 'Tab');
  await press(page, 'Enter');
  await press(page, 'Tab');
  await offers.locator(focused(page)).waitFor();

  // Starts over, so that the Tabs count from the top of the page again and two of them reach the
  // second link.
  await page.reload();
  await links.first().waitFor();
  await press(page, 'Tab', 2);
  await press(page, 'Enter');
  await page.getByRole('navigation', { name: 'Seções' }).getByRole('link').first().and(focused(page)).waitFor();
});

it('leads by the third link to the betslip, past all odds of a list', async () => {
  const { page } = await visitor('/br/ao vivo/', { size: '1280x800' });
  await page.locator('.betslip').waitFor();
  await page.locator('skip-links a').nth(2).focus();
  await press(page, 'Enter');
  await press(page, 'Tab');
  await page.locator('betslip-panel').locator(focused(page)).waitFor();
});

it.each(['390x844', '1280x800'] as const)('hides nothing that has the focus behind a bar, at %s', async (size) => {
  const { page } = await visitor('/br/', { size });
  await page.locator('match-row').first().waitFor();
  // The splash screen lies over the page, and the probe below would find it in place of the
  // focused element.
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.locator('match-row .odds:not([disabled])').first().focus();
  // Forwards the focus moves down the page and backwards up again, so elements are brought into
  // view from either side, where a bar at the bottom or at the top could cover them.
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let step = 0; step < 45; step++) {
      await press(page, key);
      const isSeen = await focused(page).evaluate((element) => {
        const { left, right, top, bottom } = element.getBoundingClientRect();
        // Probes the middle of the element 2 px inside its upper and lower edge: one from 100 to
        // 140 is probed at 102 and 138. A point outside the window gives null, which counts as
        // hidden.
        const corners = [top + 2, bottom - 2].map((y) => document.elementFromPoint((left + right) / 2, y));
        // A hit on a child or on an ancestor counts as seen; a bar is neither of them.
        return corners.every((shown) => element.contains(shown) || !!shown?.contains(element));
      });
      expect(isSeen, `${key} ${step}: ${await focused(page).innerText()}`).toBe(true);
    }
  }
});

it('keeps the focus in an open menu, and gives it back', async () => {
  const { page } = await visitor('/br/', { size: '1280x800' });
  const opener = page.getByRole('button', { name: 'Menu', exact: true });
  const menu = page.locator('mobile-left-menu .side-menu');
  await opener.focus();
  await press(page, 'Enter');
  await menu.waitFor();
  await press(page, 'Tab');
  await menu.getByRole('link', { name: 'Esportes', exact: true }).and(focused(page)).waitFor();
  // Two steps back from the first link pass the opener and come round to the last link, so the
  // opener is part of the circle.
  await press(page, 'Shift+Tab', 2);
  await menu.getByRole('link', { name: 'Estatísticas' }).and(focused(page)).waitFor();
  await press(page, 'Tab');
  await opener.and(focused(page)).waitFor();
  await press(page, 'Tab');
  // Pressed from inside the menu, so the focus has to be handed back rather than just stay on the
  // opener.
  await press(page, 'Escape');
  await menu.waitFor({ state: 'hidden' });
  await opener.and(focused(page)).waitFor();
});

it('goes round inside the open search', async () => {
  const { page } = await visitor('/br/', { size: '1280x800' });
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'Buscar' }).click();
  const search = page.getByRole('dialog', { name: 'Busca' });
  const field = search.getByRole('textbox', { name: 'Busca' });
  await field.and(focused(page)).waitFor();
  // The groups bring buttons of their own; before they stand, the last button might be another
  // one.
  await search.locator('.sports-group').first().waitFor();
  await press(page, 'Shift+Tab');
  await search.getByRole('button').last().and(focused(page)).waitFor();
  await press(page, 'Tab');
  await field.and(focused(page)).waitFor();
});

it('begins in the first field of the sign-in', async () => {
  const { page } = await visitor('/br/ajuda/', { size: '1280x800' });
  await page.getByRole('button', { name: 'log in' }).click();
  await page.getByLabel('email or username').and(focused(page)).waitFor();
});

it('leads on from the betslip when the ticket closes, and when the summary of a sold bet does', async () => {
  const { page, matches } = await player({ user: 'marina', size: '1280x800' });
  const panel = page.locator('betslip-panel .betslip');
  // Escape closes what is open and puts the focus on the panel itself, so the next Tab goes to
  // something inside it and not to the top of the page.
  const goOn = async () => {
    await press(page, 'Escape');
    await panel.and(focused(page)).waitFor();
    await press(page, 'Tab');
    await panel.locator(focused(page)).waitFor();
  };
  await pick(page, matches[0]!);
  await PANEL.button(page).press('Enter');
  await PANEL.placed(page).and(focused(page)).waitFor();
  await goOn();

  // Takes a single bet on a match that is not live; without one in the list, the journey fails on
  // the next use of bet.
  const bet = (await openBets(page)).find(({ type, isLive }) => type === 'single' && !isLive)!;
  await panel.getByRole('button', { name: 'minhas apostas' }).click();
  await take(ENTRY.button(page, bet));
  await page.getByRole('dialog', { name: 'Aposta', exact: true }).and(focused(page)).waitFor();
  await goOn();
});
