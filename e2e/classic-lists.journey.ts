/*
 * Checks how the lists of the first generation's edition behave on the way between pages and after
 * a lost socket. Each test shapes the sandbox's matches first, then walks through regions, leagues
 * and matches as a visitor would, and judges by the rows and the address. The order of page visits
 * matters, since several tests go back through the browser's history.
 */
import { type Match, odds, row, selection, subscriptions } from './match-list';
import { FIRST_GENERATION } from './offers';
import { visitor } from './visitor';

const { edition, matchPage, socket } = FIRST_GENERATION;
const REGION = '/br/pre-jogos/futebol/brasil/--/5/2101/';
const LEAGUE = '/br/pre-jogos/futebol/brasil/taca litoral/--/5/2101/504/';
const LEAGUE_ID = 504;

/**
 * The ids run from sport to region to league, as in the address "/5/2101/504/", so the league
 * stands at index 2.
 */
const isComing = ({ state, sports_groups_ids: ids }: Match) => state.is_pre && ids[2] === LEAGUE_ID;

it('passes over a league with a single match, on the way there and back', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  const [single, ...others] = (await sandbox.get<Match[]>('matches')).filter(isComing) as [Match, ...Match[]];
  // All coming matches of the league but the first are closed, which leaves the list with nothing
  // to choose from.
  await Promise.all(others.map(({ match_id }) => sandbox.patch(`matches/${match_id}`, { status: 'closed' })));
  await page.goto(REGION);
  await row(page, single).waitFor();
  await page.locator(`a[href*="/${LEAGUE_ID}"]`).first().click();
  await page.locator(matchPage).getByText(single.home[0]!).first().waitFor();
  // One step back must reach the region. If the league's list had stayed in the history, it would
  // lead forward to the match again.
  await page.goBack();
  await row(page, single).waitFor();
  expect(decodeURI(new URL(page.url()).pathname)).toBe(REGION);
});

it('leads back from the only live match to the page that it was opened on', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  await sandbox.post('world', { live: 1 });
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  await page.goto('/br/ajuda/');
  await page.getByRole('link', { name: 'Korvano' }).first().click();
  await row(page, match).getByText(match.home[0]!).first().click();
  await page.waitForURL(/\/br\/ao%20vivo\//);
  await page.goBack();
  await row(page, match).waitFor();
  // By then it would have been passed over.
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe('/br/');
});

it('calls a league empty that has no match within the hours chosen on another page', async () => {
  const { page, sandbox } = await visitor(undefined, { edition });
  const matches = (await sandbox.get<Match[]>('matches')).filter(isComing);
  // Two days ahead: within the unlimited list, but outside the 24 hours chosen below.
  const date = new Date(Date.now() + 48 * 3_600_000).toISOString();
  await Promise.all(matches.map(({ match_id }) => sandbox.patch(`matches/${match_id}`, { date })));
  // The league is opened before the hours are chosen, so that going back returns to it with the
  // new limit in force.
  await page.goto(LEAGUE);
  await row(page, matches[0]!).waitFor();
  await page.locator('breadcrumb').getByRole('button', { name: 'Voltar' }).click();
  await page.waitForURL(REGION);
  await page.getByRole('button', { name: '24 horas' }).click();
  await page.goBack();
  await page.locator('matches-list').getByText('A list está vazia').waitFor();
  // The filter was set on another page, so the message must not point to one above this list.
  expect(await page.getByText('filtro acima').count()).toBe(0);
});

it('has the odds that changed while the socket was lost', async () => {
  const { page, sandbox } = await visitor(LEAGUE, { edition });
  const match = (await sandbox.get<Match[]>('matches')).find(isComing)!;
  await odds(page, match).first().waitFor();
  // Without this wait the socket could be dropped before the list had subscribed, and nothing
  // would have been lost.
  await expect.poll(() => subscriptions(sandbox)).toContain(`matches_${LEAGUE_ID}`);
  await sandbox.post('sockets/drop', { address: socket });
  // Changed after the drop, with odds that stand out, so that the list has to catch up once it is
  // connected again.
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 77 });
  await expect.poll(() => odds(page, match).first().innerText()).toBe('77');
});
