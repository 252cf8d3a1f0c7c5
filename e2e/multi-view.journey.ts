/*
 * Walks through the page that shows several live matches side by side. Each journey starts from
 * visitMatches, which fills the sandbox with four live matches and installs a clock before the
 * journey goes to its first address; that address then names the matches to show. The clock lets a
 * journey jump seconds or hours ahead. Cards are told apart by the home team's name or by their
 * place.
 */
import type { Page } from 'playwright-core';
import type { Match } from './match-list';
import { FIRST_GENERATION } from './offers';
import { address, visitor, type Visitor } from './visitor';

const { edition, idOf, matchPage } = FIRST_GENERATION;
const MULTI_VIEW = '/br/ao vivo/multi-unica';

const cells = (page: Page) => page.locator('compact-single-match-view');
const cell = (page: Page, { home }: Match) => cells(page).filter({ hasText: home[0] });
/**
 * The ids share one parameter, joined by commas: two matches give ?matches=a,b.
 */
const pathTo = (...matches: readonly Match[]) =>
  `${MULTI_VIEW}?matches=${matches.map(({ match_id }) => idOf(match_id)).join()}`;

async function visitMatches(): Promise<Visitor & { readonly matches: readonly [Match, Match, Match] }> {
  const visit = await visitor(undefined, { edition, size: '1300x900' });
  await visit.sandbox.post('world', { live: 4, markets: 9 });
  const matches = (await visit.sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  await visit.page.clock.install();
  // Four matches are live, though the type names three: enough to take them apart without a check
  // for undefined.
  return { ...visit, matches: matches as unknown as readonly [Match, Match, Match] };
}

it('shows chosen live matches side by side, and for some hours those that were left', async () => {
  const { page, matches } = await visitMatches();
  const [first, second, third] = matches;
  await page.goto(pathTo(first, second, third));
  await cell(page, third).locator('.odds').first().waitFor();
  const places = await cells(page).evaluateAll((all) => all.map((one) => one.getBoundingClientRect().top));
  // The window has room for two cards in a row, so the first two share a top and the third lies
  // lower.
  expect([places.length, places[0] === places[1], places[2]! > places[1]!]).toEqual([3, true, true]);

  await cell(page, second).getByRole('button', { name: 'Fechar partida' }).press('Enter');
  await expect.poll(() => cells(page).count()).toBe(2);
  // Focus must not vanish with the card that was closed; it has to land on the button for opening
  // a match.
  await page.locator('.sb-match-open button').and(page.locator(':focus')).waitFor();
  await page.reload();
  await cell(page, third).locator('.odds').first().waitFor();
  expect(await cells(page).count()).toBe(2);

  await page.goto('/br/ajuda/');
  await page.clock.fastForward('07:00:00');
  await page.goto(MULTI_VIEW);
  await page.getByText('Clique no nome do evento').waitFor();
  // A page that is still loading has no cards either, so the count waits until the requests have
  // ended.
  await page.waitForLoadState('networkidle');
  expect(await cells(page).count()).toBe(0);
  await page.goto(pathTo(second));
  await cell(page, second).waitFor();
  expect(await cells(page).count()).toBe(1);
});

it('draws the picture of a match that is scrolled into sight late', async () => {
  const { page, sandbox, matches } = await visitMatches();
  const streams = { enabled: false, countries: [], stream_provider: null };
  for (const { match_id: id } of matches) {
    await sandbox.patch(`matches/${id}`, { streams, integrations: { livescorepro_id: 'lsp-1' } });
  }
  // The low window keeps the fourth card out of sight until it is scrolled to.
  await page.setViewportSize({ width: 1300, height: 500 });
  await page.goto(pathTo(...matches));
  const picture = (place: number) => cells(page).nth(place).locator('visualizations').getByText('lsp-1').first();
  await picture(0).waitFor();
  // Once the fourth card has its scoreboard, a missing picture can't be put down to a card that
  // isn't drawn yet.
  await cells(page).nth(3).locator('scoreboard').waitFor();
  expect(await picture(3).count()).toBe(0);
  await page.clock.fastForward(40_000);
  await cells(page).nth(3).scrollIntoViewIfNeeded();
  await picture(3).waitFor();
});

it('takes odds from each match, and leads to its own page', async () => {
  const { page, matches } = await visitMatches();
  const [first, second] = matches;
  await page.goto(pathTo(first, second));
  for (const match of [first, second]) {
    await cell(page, match).locator('.odds').first().click();
    await page.locator('betslip').getByText(match.home[0]!).first().waitFor();
  }
  await cell(page, second).getByRole('link', { name: second.home[0] }).click();
  await page.locator(matchPage).getByText(second.home[0]!).first().waitFor();
  expect(address(page)).toContain('/br/ao vivo/única/');
});
