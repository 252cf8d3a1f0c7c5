import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { type Match, waitUntilFollowed } from './match-list';
import { visitor, type VisitorOptions } from './visitor';

interface Pages {
  readonly page: Page;
  readonly sandbox: Controls;
  /** Live, and neighbours in their league. */
  readonly matches: readonly [Match, Match, Match];
}

/** The page of a match with lines of goals from 2.5 to 4.5, on a wide screen with the betslip beside it. */
async function visitMatch(options: VisitorOptions = { size: '1100x800' }): Promise<Pages> {
  const { page, sandbox } = await visitor(undefined, options);
  await sandbox.post('world', { live: 3, markets: 30 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  const [match] = matches as [Match];
  await page.goto(`/br/match-quick/${match.match_id}`);
  await market(page, 'Resultado final').waitFor();
  await waitUntilFollowed(sandbox, match);
  return { page, sandbox, matches: matches as [Match, Match, Match] };
}

const market = (page: Page, name: string): Locator =>
  page.locator('match-markets-row').filter({ has: page.getByRole('heading', { name, exact: true }) });
const openTab = (page: Page, name: string) => page.locator('.markets-bar').getByRole('button', { name }).click();
const lineOfGoals = ({ markets }: Match, line: number) => markets.find((goals) => goals.line === line)!.market_id;

async function swipe(page: Page, distance: number): Promise<void> {
  const { width } = page.viewportSize()!;
  const from = distance < 0 ? width - 20 : 20;
  await page.mouse.move(from, 300);
  await page.mouse.down();
  await page.mouse.move(from + distance, 300);
  await page.mouse.up();
}

it('brings the line into the betslip that its odds show, also when the line has moved', async () => {
  const { page, sandbox, matches } = await visitMatch();
  await openTab(page, 'Gols');
  const goals = market(page, 'Total de gols');
  await goals.getByRole('slider').fill('2');
  await goals.getByText('Mais de 4.5').waitFor();
  await sandbox.patch(`markets/${lineOfGoals(matches[0], 4.5)}`, { line: 7.5 });
  await goals.getByText('Mais de 7.5').click();
  await page.locator('betslip').getByText('Mais de 7.5').waitFor();
  expect(await goals.locator('.odds.is-active').innerText()).toContain('Mais de 7.5');
});

it('keeps the line that the user has chosen while other lines open and close', async () => {
  const { page, sandbox, matches } = await visitMatch();
  const lowest = `markets/${lineOfGoals(matches[0], 2.5)}`;
  await openTab(page, 'Gols');
  const goals = market(page, 'Total de gols');
  await goals.getByRole('slider').fill('2');
  await goals.getByText('Mais de 4.5').waitFor();
  await sandbox.patch(lowest, { status: 'closed' });
  await expect.poll(() => goals.getByRole('slider').getAttribute('max')).toBe('1');
  await sandbox.patch(lowest, { status: 'open' });
  await expect.poll(() => goals.getByRole('slider').getAttribute('max')).toBe('2');
  expect(await goals.locator('.odds__name').allInnerTexts()).toEqual(['Mais de 4.5', 'Menos de 4.5']);
  expect(await goals.getByRole('slider').inputValue()).toBe('2');
});

it('chooses nothing when the line closes under the finger', async () => {
  const { page, sandbox, matches } = await visitMatch();
  await openTab(page, 'Gols');
  const goals = market(page, 'Total de gols');
  await goals.getByRole('slider').fill('2');
  await goals.getByText('Mais de 4.5').hover();
  await page.mouse.down();
  await sandbox.patch(`markets/${lineOfGoals(matches[0], 4.5)}`, { status: 'closed' });
  await goals.getByText(/Mais de [23].5/).waitFor();
  await page.mouse.up();
  // What is pressed next is all that the betslip holds.
  await goals.getByText(/Menos de [23].5/).click();
  await page
    .locator('betslip')
    .getByText(/Menos de [23].5/)
    .waitFor();
  expect(await page.locator('betslip bet-row').count()).toBe(1);
});

it('leads by swipes past a match that can not load, and tells where the league ends', async () => {
  const { page, sandbox, matches } = await visitMatch({});
  const [first, second, third] = matches;
  await sandbox.post('answers', { address: `/op/offer/matches/${second.match_id}`, status: 500, times: 99 });
  await swipe(page, -320);
  await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  await swipe(page, -320);
  await page.locator('match-head').getByText(third.home[0]!).first().waitFor();
  await swipe(page, 320);
  await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  await swipe(page, 320);
  await page.locator('match-head').getByText(first.home[0]!).first().waitFor();
  await swipe(page, 320);
  await page.getByText('Nenhum evento anterior').waitFor();
});

it('puts a pick among the boosted odds into the betslip, and takes it out again', async () => {
  const { page, matches } = await visitMatch({ edition: 'ombrix', size: '1100x800' });
  const boosted = page.locator('betbooster-widget').getByRole('button', { name: matches[0].home[0] });
  await boosted.click();
  await expect.poll(() => boosted.getAttribute('aria-pressed')).toBe('true');
  await page.locator('betslip bet-row').getByText(matches[0].home[0]!).first().waitFor();
  await boosted.click();
  await expect.poll(() => page.locator('betslip bet-row').count()).toBe(0);
});

it('puts the bets on single players in place of the markets, until a tab is pressed', async () => {
  const { page, sandbox, matches } = await visitMatch({});
  await sandbox.put('player-props', [{ event: matches[0].match_id, status: 'open', leagueId: 123, title: '' }]);
  await page.reload();
  await page.getByRole('button', { name: 'Apostas no jogador' }).click();
  await page.frameLocator('player-bets-frame iframe').getByText(matches[0].match_id).waitFor();
  expect(await page.locator('match-markets-row').count()).toBe(0);
  await openTab(page, 'Gols');
  await market(page, 'Total de gols').waitFor();
  expect(await page.locator('player-bets-frame').count()).toBe(0);
});
