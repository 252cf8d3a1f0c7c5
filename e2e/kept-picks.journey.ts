import type { Page } from 'playwright-core';
import { type Match, odds, row, selection, subscriptions } from './match-list';
import { setHidden } from './page-conditions';
import { signIn, visitor } from './visitor';

const LIVE = '/br/ao vivo/';
const MARKETS = '/op/offer/markets/search/';

const chosen = (page: Page) => page.locator('match-row:visible .odds.is-active').allInnerTexts();

/** What the device keeps: selection, odds and stake of each pick. */
const kept = (page: Page) =>
  page.evaluate(() =>
    (JSON.parse(localStorage.getItem('betslip') ?? '{}').bets ?? []).map(
      (bet: { selection: { id: string; rate: { decimal: number } } }) => [bet.selection.id, bet.selection.rate.decimal],
    ),
  );

it('outlive a reload while the offer is down, a sign-out, and the background, and have the odds of now', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('world', { live: 3, markets: 9 });
  const [match, other] = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live) as [Match, Match];
  const [first, second] = [selection(match), selection(other)];
  const setOdds = (decimal: number) => sandbox.patch(`selections/${first.selection_id}`, { decimal });
  await setOdds(2.5);
  await page.goto(LIVE);
  await row(page, match).waitFor();
  await odds(page, match).first().click();
  await odds(page, other).first().click();
  await expect.poll(() => chosen(page)).toHaveLength(2);

  await sandbox.post('answers', { address: MARKETS, status: 503, times: 2 });
  await page.reload();
  await row(page, match).waitFor();
  expect(await kept(page)).toHaveLength(2);
  await setOdds(3.5);
  await expect.poll(() => chosen(page), { timeout: 15_000 }).toContain('3.5');
  await expect
    .poll(() => kept(page))
    .toEqual([
      [first.selection_id, 3.5],
      [second.selection_id, second.rate.decimal],
    ]);

  await setHidden(page, true);
  await expect.poll(() => subscriptions(sandbox)).not.toContain(`markets_${match.match_id}`);
  await setOdds(4.5);
  await setHidden(page, false);
  await expect.poll(async () => (await kept(page))[0]).toEqual([first.selection_id, 4.5]);

  await sandbox.delete('session');
  await signIn(page, 'rafael');
  await sandbox.post('answers', { address: MARKETS, hang: true });
  await page.reload();
  await page.getByRole('button', { name: 'Bilhete de aposta' }).getByText('2', { exact: true }).click();
  await page.locator('betslip-panel').getByRole('status', { name: 'Carregando' }).waitFor();
  await sandbox.post('answers/release');
  await expect.poll(() => page.locator('betslip-panel bet-row').count()).toBe(2);
});
