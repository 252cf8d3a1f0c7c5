/*
 * Follows a phone through the full-screen view of streamed matches, which needs the screen on its
 * side. `watch` builds a world of five streams and opens the first by way of the live list, so
 * that there is a history to go back to. From there the scenarios change the stream, bet, turn the
 * phone and leave, and look at where the app ends up and whether the picture is there.
 */
import type { Page } from 'playwright-core';
import { openBetslip, paidStakes, PANEL, typeStake } from './betslip';
import type { Match } from './match-list';
import { address, visitor, type Visitor, type VisitorOptions } from './visitor';

const WAR = 61;
const UPRIGHT = { width: 390, height: 844 };
const ON_ITS_SIDE = { width: 844, height: 390 };

/**
 * Looks for text inside the frame, so that an empty frame doesn't count as a picture.
 */
const picture = (page: Page) => page.locator('.scenic-view iframe').contentFrame().getByText('Transmissão');
const streams = (page: Page) => page.locator('esport-stream-list > *');
const button = (page: Page, name: string) => page.locator('.header').getByRole('button', { name });
const addressOf = ({ match_id: id }: Match) => `/br/visao-panoramica-mobile/${id}`;

/** Signed in before one of five streams, with the phone on its side. */
async function watch(
  query = '',
  options: VisitorOptions = {},
): Promise<Visitor & { readonly matches: readonly Match[] }> {
  // The user and the size come after the spread, so no option of a caller can replace them.
  const visit = await visitor(undefined, { ...options, user: 'marina', size: '844x390' });
  const { page, sandbox } = visit;
  // Starts without live matches, so that the list of streams has exactly the five made below.
  await sandbox.post('world', { live: 0 });
  const matches: Match[] = [];
  for (let count = 0; count < 5; count++) {
    const match = await sandbox.post<Match>('matches', { disciplineId: WAR });
    await sandbox.patch(`matches/${match.match_id}`, { integrations: { abios_enabled: true } });
    matches.push(match);
  }
  // Leaves an entry for the live list in the history before the view is opened.
  await page.goto('/br/ao vivo/');
  await page.locator('match-row').first().waitFor();
  await page.goto(addressOf(matches[0]!) + query);
  await picture(page).waitFor();
  return { ...visit, matches };
}

it('places odds of another stream from the betslip, which stands upright, and gives the picture back', async () => {
  const { page, sandbox } = await watch();
  await button(page, 'Alterar partida').click();
  await expect.poll(() => streams(page).count()).toBe(5);
  await streams(page).nth(1).locator('.odds').first().click();
  await openBetslip(page);
  // The view gives way while the betslip is open. This is what allows the phone to be turned
  // upright without ending it.
  await button(page, 'Fechar visão panorâmica').waitFor({ state: 'detached' });
  await page.setViewportSize(UPRIGHT);
  await typeStake(page, '10');
  await PANEL.button(page).click();
  await PANEL.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
  // Turned back before the betslip is closed, since the view returns at that moment and needs the
  // screen on its side.
  await page.setViewportSize(ON_ITS_SIDE);
  await PANEL.placed(page).getByRole('button', { name: 'fechar', exact: true }).click();

  await button(page, 'Fechar visão panorâmica').waitFor();
  await picture(page).waitFor();
  expect(await page.locator('betslip-panel .betslip').count()).toBe(0);
});

it('leads from stream to stream, and back to where the user has come from', async () => {
  const { page, matches } = await watch('?source=/br/e-sport/');
  await button(page, 'Alterar partida').click();
  // Skips three to take the fourth match, which is reached by scrolling the list on with the
  // button.
  const [, , , fourth] = matches as [Match, Match, Match, Match];
  await page.getByRole('button', { name: 'Próximas' }).click();
  const other = streams(page).filter({ has: page.locator(`a[href*="/${fourth.match_id}"]`) });
  await other.getByRole('link').click();
  // The path is decoded first, because the browser may write the characters of an id in encoded
  // form.
  await page.waitForURL((url) => decodeURIComponent(url.pathname).startsWith(addressOf(fourth)));
  // `and` asks for one element that is both this stream and the active one.
  await other.and(page.locator('.is-active')).waitFor();
  await picture(page).waitFor();

  await button(page, 'Fechar visão panorâmica').click();
  await page.locator('esport-soon-v2').waitFor();
  expect(address(page)).toBe('/br/e-sport/');
  // Leads to the live list and not into the view again, so closing must not leave the view behind
  // in the history.
  await page.goBack();
  await expect.poll(() => address(page)).toBe('/br/ao vivo/');
});

it('ends when the phone is turned upright, and has no page for a match without a stream', async () => {
  // The light browser turns no page that fills the screen.
  const { page, sandbox, matches } = await watch('?source=https://outside.invalid/br/', { wholeBrowser: true });
  await page.setViewportSize(UPRIGHT);
  await page.waitForURL((url) => /^\/br\/?$/.test(url.pathname));
  // The path alone would also fit the outside address given as the source. The app's own header
  // shows that the user has stayed.
  await page.locator('.header-hamburger').waitFor();

  // On its side again, so that being upright can't be the reason for leaving this time.
  await page.setViewportSize(ON_ITS_SIDE);
  const [match] = matches as [Match];
  await sandbox.patch(`matches/${match.match_id}`, { integrations: { abios_enabled: false } });
  await page.goto(addressOf(match));
  await page.waitForURL((url) => /^\/br\/?$/.test(url.pathname));
});

it('leaves the odds of all streams within reach when the picture cannot play', async () => {
  const { page } = await watch();
  // The reload makes the page ask for the picture again, and now in vain.
  await page.route('**/op/providers/esports/**', (route) => route.abort());
  await page.reload();
  const change = button(page, 'Alterar partida');
  await change.click();
  await expect.poll(() => streams(page).count()).toBe(5);
  const [first, last] = [streams(page).first(), streams(page).last()];
  await first.getByText('Torres de Guerra').waitFor();
  await first.locator('button.odds').first().click();
  // Two picks are counted at the foot of the list.
  await last.locator('button.odds').last().click();
  await page.locator('betslip-bar').getByText('2', { exact: true }).waitFor();
  // A second click takes the pick back.
  await last.locator('button.odds').last().click();
  // A trial clicks nothing, but succeeds only if the message is visible and not covered by the
  // list or the bar.
  await page.getByText('Não foi possível carregar a transmissão.').click({ trial: true });

  await page.keyboard.press('Escape');
  await streams(page).first().waitFor({ state: 'detached' });
  // Whoever uses a keyboard is put back on the button that opened the list.
  expect(await change.evaluate((element) => element === document.activeElement)).toBe(true);
});
