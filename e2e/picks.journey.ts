/*
 * Takes odds into the betslip and checks that the picks follow the offer until they are placed.
 * The local pick() sets up a world of live matches, presses the first odds of each and hands back
 * the page, the sandbox and the matches; the tests then change selections or matches through the
 * sandbox and wait for the betslip to show it. The last two tests begin with player() instead,
 * which brings its own matches. Changes reach the page with some delay, so most results are polled
 * or waited for.
 */
import type { PlaceBetRequest } from '@modules/betslip/models/place-bet';
import type { Page, Request } from 'playwright-core';
import { answerOddsQuestion, openBetslip, PANEL, pick as takeOdds, player, typeStake } from './betslip';
import { type Match, odds, row, selection } from './match-list';
import { OFFERS } from './offers';
import { visitor, type VisitorOptions } from './visitor';

/** Presses the first odds of so many live matches, and opens the betslip. */
async function pick(count: number, options: VisitorOptions = {}) {
  const { page, sandbox } = await visitor(undefined, options);
  // The world has to be made before the matches are read and the page is opened, or the ids and
  // the rows would belong to different offers.
  await sandbox.post('world', { live: count, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  await page.goto('/br/ao vivo/');
  await row(page, matches[0]!).waitFor();
  for (const match of matches) {
    await odds(page, match).first().click();
  }
  await page.getByRole('button', { name: 'bilhete de aposta' }).click();
  // nth counts from zero: with a count of 3 this waits for index 2, the third row, and so for all
  // picks to have arrived.
  await page
    .locator('.bet-row')
    .nth(count - 1)
    .waitFor();
  return { page, sandbox, matches };
}

const tab = (page: Page, name: string) => page.locator('betslip-bet-types-nav').getByRole('button', { name });
/**
 * Finds a pick by its home side and not by its position, so it still fits after other rows have
 * left.
 */
const pickOf = (page: Page, { home }: Match) => page.locator('bet-row').filter({ hasText: home[0] });

it('show what the offer says of them, can be left out, and go with a swipe', async () => {
  const { page, sandbox, matches } = await pick(3, { user: 'marina' });
  const [first, second, third] = matches as [Match, Match, Match];
  const place = page.getByRole('button', { name: 'fazer aposta' });
  // Nobody pressed this tab: three picks from different matches select it by themselves.
  await expect.poll(() => tab(page, 'combinada').getAttribute('aria-pressed')).toBe('true');

  // Raises the odds to 101, which marks the pick as increased. Once the question is answered the
  // mark must be gone under both tabs while the new odds stay.
  await sandbox.patch(`selections/${selection(first).selection_id}`, { decimal: 101 });
  await pickOf(page, first).locator('.is-increased-betslip', { hasText: '101.00' }).waitFor();
  await answerOddsQuestion(page);
  for (const [name, list] of [
    ['simples', 'betslip-type-single'],
    ['combinada', 'betslip-type-combi'],
  ] as const) {
    await tab(page, name).click();
    await page.locator(list).getByText('101.00').waitFor();
    expect(await page.locator('.is-increased-betslip').count()).toBe(0);
  }
  await sandbox.patch(`matches/${second.match_id}`, { status: 'suspended', score: { home: 7, away: 5 } });
  await pickOf(page, second).getByText('(7:5)').waitFor();
  await pickOf(page, second).getByText('A seleção está suspensa no momento.').waitFor();
  await expect.poll(() => place.isDisabled()).toBe(true);
  // Leaves the suspended pick out without removing it: its row stays, its notice goes, and the
  // other two can be placed again.
  await pickOf(page, second).getByRole('checkbox').click();
  await pickOf(page, second).getByText('A seleção está suspensa no momento.').waitFor({ state: 'hidden' });
  await expect.poll(() => place.isEnabled()).toBe(true);

  const box = (await pickOf(page, third).locator('.bet-row__pick').boundingBox())!;
  // Playwright's own touchscreen can only tap, so the swipe goes through the DevTools protocol,
  // which needs Chromium.
  const touch = await page.context().newCDPSession(page);
  const [x, y] = [box.x + 150, box.y + 8];
  // One finger goes 120 pixels to the left in two steps of 60, at the same height throughout. The
  // end carries no points, because the protocol wants none once the finger is lifted.
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: x - 60, y }] });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: x - 120, y }] });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(() => page.locator('.bet-row').count()).toBe(2);

  await pickOf(page, first).getByRole('link').click();
  await page.waitForURL((url) => url.pathname.endsWith(`/${first.match_id}/`));
  expect(await page.locator('betslip-panel').count()).toBe(0);
});

it('are placed as a system with a banker, as the screen shows it', async () => {
  const { page, sandbox, matches } = await pick(3, { user: 'marina' });
  await tab(page, 'sistema').click();
  await pickOf(page, matches[0]!).getByRole('button', { name: 'banker' }).click();
  // Two out of three picks make three pairs. With a banker in every pair only two are left, the
  // banker with each of the others, hence 2 apostas.
  const variant = page.locator('.system', { hasText: '2/3, 2 apostas' });
  await typeStake(page, '5.05', variant.getByRole('button', { name: 'total da aposta' }));
  const isPlacement = (request: Request) => request.method() === 'POST' && request.url().endsWith('/op/betslips/');
  // The wait starts together with the press; begun afterwards, it could miss the request.
  const [placement] = await Promise.all([
    page.waitForRequest(isPlacement),
    page.getByRole('button', { name: 'fazer aposta' }).click(),
  ]);
  const { bets } = placement.postDataJSON() as PlaceBetRequest;
  // The total of 5.05 is split over two bets: 2.525 each, cut to 2.52. So 5.04 is booked below and
  // not the 5.05 that was typed.
  expect(bets.map(({ bet_items, total_stake }) => [total_stake, bet_items.map((item) => item.is_banker)])).toEqual([
    [2.52, [true, false]],
    [2.52, [true, false]],
  ]);
  await page.getByRole('button', { name: 'fechar', exact: true }).click();
  expect(await sandbox.get('accounts/marina/bookings')).toMatchObject([{ kind: 'stake', amount: 5.04 }]);
});

it.each(OFFERS)('have the odds of now though no page shows their match (edition $edition)', async (offer) => {
  const { page, sandbox, matches } = await player({ user: 'marina', ...offer });
  const [picked] = await takeOdds(page, matches[0]!);
  await page.getByRole('link', { name: 'eSport', exact: true }).click();
  // The odds may change only after the row has gone; otherwise the list, and not the betslip,
  // could have brought the news.
  await row(page, matches[0]!).waitFor({ state: 'detached' });
  await sandbox.patch(`selections/${picked!.selection_id}`, { decimal: 7 });
  await openBetslip(page);
  await page.locator('betslip-rate').filter({ hasText: '7' }).first().waitFor();
  await answerOddsQuestion(page, 'aceitar quaisquer mudanças nas odds');
  await PANEL.button(page).click();
  // At odds of 7 a stake of 10 returns 70.00, so this amount shows that the bet was placed at the
  // new odds.
  await PANEL.placed(page).getByText('70.00 BRL').waitFor();
});

it('stand out where the colours of the user replace those of the page', async () => {
  const { page, matches } = await player({ size: '1280x800' });
  await page.emulateMedia({ forcedColors: 'active' });
  await takeOdds(page, matches[0]!);
  const grounds = await odds(page, matches[0]!).evaluateAll((all) =>
    all.map((button) => getComputedStyle(button).backgroundColor),
  );
  // The first odds are taken and the second are not. Forced colours override the page's own
  // backgrounds, so the difference must survive that.
  expect(grounds[0]).not.toBe(grounds[1]);
  const type = tab(page, 'simples');
  expect(await type.evaluate((button) => getComputedStyle(button).textDecorationLine)).toBe('underline');
});
