/*
 * Drives the panorama page, which shows live matches large beside their markets, and the full page
 * that a match of the multi view opens into. Every journey starts from visitPanorama, which leaves
 * exactly two live matches in the sandbox and signs Marina in. The screen size decides the rest:
 * two halves on the wide one, a single match on the phone. Changes of odds, scores and statuses
 * are made in the sandbox while the page stays open, and have to reach it by themselves.
 */
import type { PlaceBetRequest } from '@modules/betslip/models/place-bet';
import type { Page } from 'playwright-core';
import { openBetslip, paidStakes, PANEL, typeStake } from './betslip';
import { FOOTBALL, type Match } from './match-list';
import { FIRST_GENERATION } from './offers';
import { address, visitor, type Visitor } from './visitor';

const PANORAMA = '/br/visao-panoramica/';
const { idOf, selectionIdOf } = FIRST_GENERATION;

interface Table extends Visitor {
  readonly matches: readonly [Match, Match];
}

/** Marina, with two live matches to choose from. */
async function visitPanorama(size: `${number}x${number}`): Promise<Table> {
  const visit = await visitor(undefined, { edition: 'classic', user: 'marina', size });
  // Clears the live matches first, so that the two posted below are the only ones and the cast to
  // a pair at the end holds.
  await visit.sandbox.post('world', { live: 0 });
  for (const livescorepro_id of ['201', '202']) {
    const { match_id: id } = await visit.sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
    await visit.sandbox.patch(`matches/${id}`, { integrations: { livescorepro_id } });
  }
  // Read anew rather than kept from the posts, since the matches have been changed after those.
  const matches = (await visit.sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  return { ...visit, matches: matches as [Match, Match] };
}

/**
 * Finds the match in the list by the first of its home names, and presses the button whose name
 * has the number of the half, as in "1: ".
 */
const choose = (page: Page, { home }: Match, half: string) =>
  page
    .locator('scenic-view-list-item')
    .filter({ hasText: home[0] })
    .getByRole('button', { name: `${half}: ` })
    .click();
/**
 * Counts just the halves that show a match: without a scorebox, or hidden, a half is left out.
 */
const halves = (page: Page) =>
  page.locator('scenic-single-match-view:visible').filter({ has: page.locator('.scorebox') });
const fullPage = (page: Page) => page.locator('body.sb-scenic-full-page');

it('shows two matches side by side, and takes the bet on the line that was pressed', async () => {
  const { page, sandbox, matches } = await visitPanorama('1280x800');
  const [first, second] = matches;
  await page.goto(PANORAMA);
  await choose(page, first, '1');
  await choose(page, second, '2');
  await expect.poll(() => halves(page).count()).toBe(2);
  const [left, right] = await Promise.all([0, 1].map((index) => halves(page).nth(index).boundingBox()));
  // Side by side means that the right half begins where the left one ends or further on. If the
  // left one starts at 0 and is 640 wide, the right one must start at 640 or more.
  expect(right!.x).toBeGreaterThanOrEqual(left!.x + left!.width);

  const half = halves(page).first();
  await half.getByRole('button', { name: 'Duas colunas' }).click();
  const lines = half.locator('market-item', { has: page.getByRole('button', { name: /^Mais de/ }) }).first();
  // The second line of the market, not the first: a page that took the bet on the first line
  // whatever was pressed would be found out.
  const pressed = lines.getByRole('button', { name: /^Mais de/ }).nth(1);
  const name = await pressed.locator('.odds__name').innerText();
  await pressed.click();
  await openBetslip(page);
  await page.locator('.bet-row').getByText(name).waitFor();
  await typeStake(page, '10');
  // The wait for the request starts together with the press, as a request sent before anybody
  // listens would be missed.
  const [placement] = await Promise.all([
    page.waitForRequest((request) => !!request.postData()?.includes('bet_items')),
    PANEL.button(page).click(),
  ]);
  await PANEL.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
  const { bets } = placement.postDataJSON() as PlaceBetRequest;
  const placed = bets[0]!.bet_items[0]!.id;
  // The bet names its selection by the id of the first generation, so the sandbox's ids are
  // translated before they are compared. The market found this way gives the line that was really
  // bet on: with a line of 2.5 the pressed button must have read "Mais de 2.5".
  const market = first.markets.find(({ selections }) =>
    selections.some(({ selection_id: id }) => selectionIdOf(id) === placed),
  );
  expect(name).toBe(`Mais de ${market?.line}`);

  // What closes leaves the other one of its line, and the next lines, in their columns.
  const [closing, other] = market!.selections;
  const less = lines.getByRole('button', { name: `Menos de ${market?.line} ` });
  // Measured before the change. The new odds and the vanished neighbour are both awaited before
  // the second measure, otherwise the old layout would be compared with itself.
  const before = await less.boundingBox();
  await sandbox.patch(`selections/${closing!.selection_id}`, { status: 'closed' });
  await sandbox.patch(`selections/${other!.selection_id}`, { decimal: 7.77 });
  await less.getByText('7.77').waitFor();
  await lines.getByRole('button', { name: `${name} ` }).waitFor({ state: 'hidden' });
  expect(await less.boundingBox()).toEqual(before);
});

it('covers the page with a match of the multi view, and gives that back, unless the user has gone elsewhere', async () => {
  const { page, matches } = await visitPanorama('390x844');
  // The ids of both matches go into the address, joined by a comma. The same string serves later
  // to check that the address has come back unchanged.
  const multiView = `/br/ao vivo/multi-unica?matches=${matches.map(({ match_id: id }) => idOf(id)).join()}`;
  await page.goto(multiView);
  const cells = page.locator('compact-single-match-view');
  // Far from the screen there is no picture.
  const openSecond = async () => {
    await cells.nth(1).locator('.scorebox').scrollIntoViewIfNeeded();
    await cells.nth(1).locator('.iframe-action-cover').dblclick();
  };
  await openSecond();
  await fullPage(page).waitFor();
  await expect.poll(() => halves(page).count()).toBe(1);
  // Leaving by the keyboard has to bring back both cells and the address of the multi view.
  await page.keyboard.press('Escape');
  await expect.poll(() => cells.count()).toBe(2);
  expect(address(page)).toBe(multiView);

  await openSecond();
  await fullPage(page).waitFor();
  // Now the full page is left by a link. Its end must not bring the multi view's address back over
  // the one that the user has chosen.
  await page.getByRole('link', { name: 'Virtual' }).click();
  await page.waitForURL('**/esportes-virtuais/');
  await fullPage(page).waitFor({ state: 'detached' });
  expect(address(page)).toBe('/br/esportes-virtuais/');
  await page.goto(PANORAMA);
  await page.locator('scenic-view-list-item').first().waitFor();
});

it('has one match on a phone, which stays beside its markets while they are read', async () => {
  const { page, sandbox, matches } = await visitPanorama('390x844');
  const [match, other] = matches;
  await page.goto(PANORAMA);
  await page.getByText('Clique no nome do evento no menu superior').waitFor();
  await page.locator('scenic-view-list-item').getByText(match.home[0]!).click();
  await expect.poll(() => halves(page).count()).toBe(1);
  // The new score is high enough to be told from other figures, and the list has to show it while
  // the match is open.
  await sandbox.patch(`matches/${match.match_id}`, { score: { home: 7, away: 5 } });
  const item = page.locator('scenic-view-list-item').filter({ hasText: match.home[0] });
  await item.getByText('7', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Fechar partida' }).press('Enter');
  // After the keyboard has closed the match, the focus must be back on the button that opens it,
  // or those who use no mouse would lose their place.
  await item.getByRole('button', { name: '1: ' }).and(page.locator(':focus')).waitFor();
  await page.getByText('Clique no nome do evento no menu superior').waitFor();

  for (const { match_id: id } of [match, other]) {
    // Without this id neither match has anything to show here, although both are still live. The
    // page is then loaded anew to meet that state from the start.
    await sandbox.patch(`matches/${id}`, { integrations: { livescorepro_id: null } });
  }
  await page.reload();
  await page.getByText('quaisquer transmissões ao vivo agora').waitFor();
});
