/*
 * Checks when the bar of sections on a phone's page hides, comes back or stays, and what it shows.
 * The tests move the page with `scroll`, which answers whether the bar is hidden then. A position
 * is judged against those before it, so the order of the calls is part of the test. The added
 * height of 3000px gives even a short page room to scroll.
 */
import type { Page } from 'playwright-core';
import { paidStakes, pick, player, QUICK_BET, quickBet } from './betslip';
import { visitor } from './visitor';

const bar = (page: Page) => page.locator('.main-nav');

/** Scrolls the page there, in one step, and tells whether the bar is hidden afterwards. */
async function scroll(page: Page, top: number): Promise<boolean> {
  // The page has to move: if it is at `top` already, no `scroll` event comes and the promise never
  // settles. The listener is there before the jump, and two frames pass after the event so that
  // the class is up to date when it is read.
  await page.evaluate(
    (top) =>
      new Promise((resolve) => {
        window.addEventListener('scroll', () => requestAnimationFrame(() => requestAnimationFrame(resolve)), {
          once: true,
        });
        window.scrollTo({ top, behavior: 'instant' });
      }),
    top,
  );
  return bar(page).evaluate((element) => element.classList.contains('hide-bottom-navigation'));
}

it('makes room for the page of a signed-in user who scrolls down', async () => {
  const { page } = await visitor('/br/ao vivo/', { user: 'marina', size: '390x500' });
  await page.locator('mobile-top').getByText('250 BRL').waitFor();
  await page.locator('match-row').first().waitFor();
  await page.addStyleTag({ content: 'body { min-height: 3000px; }' });
  expect(await scroll(page, 500)).toBe(true);
  // 30 pixels up from 500 don't bring the bar back, 31 do, even in two steps.
  expect(await scroll(page, 470)).toBe(true);
  expect(await scroll(page, 469)).toBe(false);

  expect(await scroll(page, 600)).toBe(true);
  // 20 up, 5 down, 20 up: the last position is 35 above 600 but only 20 above 585, since a move
  // down starts the count afresh.
  expect(await scroll(page, 580)).toBe(true);
  expect(await scroll(page, 585)).toBe(true);
  expect(await scroll(page, 565)).toBe(true);
  expect(await scroll(page, 0)).toBe(false);
  expect(await scroll(page, 500)).toBe(true);
  // Further than the page goes, so it stops at its end, where the bar shows even after a move
  // down.
  expect(await scroll(page, 100_000)).toBe(false);

  // On its side a long phone has the betslip beside the page, down to the bar.
  expect(await scroll(page, 0)).toBe(false);
  expect(await scroll(page, 600)).toBe(true);
  await page.setViewportSize({ width: 844, height: 390 });
  // A trial makes the checks of a click without clicking, so it fails if something covers the
  // link. Without `exact` the name would fit `Esportes`, too.
  await page.getByRole('link', { name: 'eSport', exact: true }).click({ trial: true });
});

it('takes the card of a lone pick along, which leaves no gap and places the bet', async () => {
  const { page, sandbox, matches } = await player({ user: 'marina', size: '390x500' });
  await page.addStyleTag({ content: 'body { min-height: 3000px; }' });
  await pick(page, matches[0]!);
  const place = quickBet(page).getByRole('button', { name: 'fazer', exact: true });
  // The gap between the button and the lower edge of the window: 64 with the bar, 8 without it.
  const roomBelow = () => place.evaluate((button) => window.innerHeight - button.getBoundingClientRect().bottom);
  expect(await scroll(page, 500)).toBe(true);
  await expect.poll(roomBelow).toBe(8);
  expect(await scroll(page, 0)).toBe(false);
  await expect.poll(roomBelow).toBe(64);
  expect(await scroll(page, 500)).toBe(true);
  await place.click();
  await QUICK_BET.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toHaveLength(1);
});

it.each([
  ['a visitor', '/br/ao vivo/', undefined, 'Futebol'],
  ['a user among the promotions', '/br/promocoes/', 'marina', 'Rodada do Planalto'],
])('stays in its place for %s', async (_, address, user, heading) => {
  const { page } = await visitor(address, { user, size: '390x500' });
  await page.addStyleTag({ content: 'body { min-height: 3000px; }' });
  // Before the header knows who is there, the bar could stay for the wrong reason.
  await page
    .locator('.header')
    .getByRole('button', { name: user ? 'Marina' : 'log in' })
    .waitFor();
  await page.locator('main').getByText(heading).first().waitFor();
  expect(await scroll(page, 500)).toBe(false);
});

it('marks the section, counts the bets that pay now, and tells the bundle of the way to e-sport', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('answers', { address: '/op/betslips/cashout/early/info', body: { count: 3 }, times: 9 });
  await page.goto('/br/esportes-virtuais/');
  const active = () => bar(page).locator('.is-active').allInnerTexts();
  await expect.poll(active).toEqual(['Virtual']);
  await bar(page).getByRole('button', { name: '3 Apostas' }).waitFor();

  // The mark lives in this document only, so a full page load on the way would lose it and fail
  // the poll.
  await page.evaluate(() => {
    Object.assign(window, { notices: 0 });
    window.addEventListener('da3-url-change', () => Object.assign(window, { notices: 1 }));
  });
  await bar(page).getByRole('link', { name: 'eSport', exact: true }).click();
  await expect.poll(() => page.evaluate('notices')).toBe(1);
  await expect.poll(active).toEqual(['eSport']);
});
