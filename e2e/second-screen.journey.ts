/*
 * Watches what a second screen shows while somebody uses the first. `machine` opens both as two
 * pages of one browser context, and `secondScreen` opens the display on its own. An action on the
 * first page, or a change in the sandbox, is followed by a wait for the matching element on the
 * display: offers, odds, a match's picture, a betslip or a game. The display is also reloaded in
 * places, since it has to be told again what to show. What is offered has to be set before the
 * page loads.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { changeEdition } from './change-edition';
import { comeBack } from './come-back';
import { FOOTBALL, type Match, row } from './match-list';
import { breakDown, quicken } from './page-conditions';
import { visitor, Visitor } from './visitor';

/** A machine with two screens. The second one opens by itself. */
async function machine(
  path: string,
  { user, offers }: { readonly user?: string; readonly offers?: readonly string[] } = {},
): Promise<Visitor & { readonly display: Page }> {
  // Opens no address yet, so that the offers can be put in place first.
  const visit = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user });
  // Without a list the sandbox keeps the offers it has. An empty list counts as given and takes
  // them all away.
  if (offers) {
    await setOffers(visit, offers);
  }
  // Begins to listen before the page is opened, and is awaited only afterwards: the second page
  // comes as a result of the first, so waiting here would never end.
  const opened = visit.page.context().waitForEvent('page');
  await visit.page.goto(path);
  return { ...visit, display: await opened };
}

/** The second screen alone. */
async function secondScreen(offers: readonly string[]): Promise<Visitor> {
  const visit = await visitor(undefined, { edition: 'display', size: '1920x1080' });
  await setOffers(visit, offers);
  await visit.page.goto('/br/');
  return visit;
}

/** For the second screen. */
async function setOffers({ sandbox }: Visitor, offers: readonly string[]): Promise<void> {
  // The tests look for the heading alone, so the other fields are only filled in.
  const slides = offers.map((header) => ({ header, text: '', background: '', href: '/br/' }));
  await sandbox.put('content/terminal-top-display-slider', slides);
}

const picture = (display: Page) => display.frameLocator('visualizations iframe');

it('shows offers on the second screen, and the match whose page is open on the first one', async () => {
  const { page, display, sandbox } = await machine('/br/ao vivo?screens=2');
  const offer = display.getByRole('heading', { name: 'Rodada do Planalto' });
  await offer.waitFor();
  // The parts of the first screen must not appear on the second.
  expect(await display.locator('betslip, mobile-top, mobile-bottom').count()).toBe(0);

  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  // The id of the picture is set before the match is opened, as it is what the display shows.
  await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: 'lsp-1' } });
  await row(page, match).locator('a').first().click();
  await picture(display).getByText('lsp-1').waitFor();
  await page.locator('match-details-terminal match-markets-view button').first().waitFor();
  // With a second screen the picture isn't shown on the first one as well.
  expect(await page.locator('visualizations').count()).toBe(0);
  // A second screen that comes later has to be told, too.
  await display.reload();
  await picture(display).getByText('lsp-1').waitFor();
  await page.goBack();
  await offer.waitFor();
});

it('shows a match of the first generation there, too', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920' });
  // Set before the page is opened, so that the app starts with it.
  await changeEdition(page, { api2Enabled: false });
  const matches = await sandbox.get<Match[]>('matches');
  const match = matches.find(({ state }) => state.is_live)!;
  await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: 'lsp-1' } });
  const opened = page.context().waitForEvent('page');
  await page.goto(`/br/match-quick/${match.match_id}?screens=2`);
  const display = await opened;
  const shown = picture(display).getByText('lsp-1');
  await shown.waitFor();
  await display.reload();
  await shown.waitFor();
  // The page stays for the next match, which has no picture.
  const other = matches.find(({ state, match_id: id }) => state.is_live && id !== match.match_id)!;
  // Takes away the picture, so the display has to go back to the offers instead of keeping the
  // last match.
  await sandbox.patch(`matches/${other.match_id}`, { integrations: { livescorepro_id: null } });
  await page.evaluate(
    (id) => {
      // Only the digits at the end of the path are replaced. `pushState` alone tells the page
      // nothing, so the event is sent by hand, and the app changes the match without a reload.
      history.pushState(null, '', location.pathname.replace(/\d+\/?$/, id));
      dispatchEvent(new PopStateEvent('popstate'));
    },
    other.match_id.replace(/\D+/, ''),
  );
  await display.locator('display-offers').waitFor();
  // The match before has a picture, which has to return with it.
  await page.goBack();
  await shown.waitFor();
  await page.goto('/br/ao vivo');
  await display.locator('display-offers').waitFor();
});

it("shows a cashier's customer the betslip with its sums, until it is empty", async () => {
  const { page, display } = await machine('/br/ao vivo?machine=sellpoint-1&screens=2', { user: 'camila' });
  await display.locator('display-offers').waitFor();
  await page.locator('button.odds:enabled').first().click();
  const coupon = display.locator('display-coupon');
  await expect.poll(() => coupon.locator('li').count()).toBe(1);
  await page.getByRole('button', { name: '20.00 BRL' }).click();
  await coupon.getByText('20.00 BRL', { exact: true }).waitFor();
  // Empties the betslip of its one bet, and the customer sees offers again.
  await page.getByRole('button', { name: /^remover / }).click();
  await display.locator('display-offers').waitFor();
});

it('plays a game on both screens, whose halves hear of each other', async () => {
  const { page, display, sandbox } = await machine('/br/esportes-virtuais/kart/--/310005?screens=2', {
    user: 'marina',
  });
  const lower = page.frameLocator('#master-iframe');
  const upper = display.frameLocator('top-display iframe');
  // The message goes both ways, from the lower frame to the upper and back, so each direction is
  // checked by itself.
  await lower.getByRole('button', { name: 'Avisar a outra tela' }).click();
  await upper.getByText('Da tela de baixo').waitFor();
  await upper.getByRole('button', { name: 'Avisar a outra tela' }).click();
  await lower.getByText('Da tela de cima').waitFor();

  // The half on the second screen goes with its user, too.
  const greeting = upper.getByText('Olá, Marina!');
  await greeting.waitFor();
  // Ends the session at the operator, without a click on the first screen. Coming back to the page
  // lets it notice, and the game on the other screen must then forget the user, too.
  await sandbox.delete('accounts/marina/session');
  await comeBack(page);
  await expect.poll(() => greeting.count(), { timeout: 20_000 }).toBe(0);

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await display.locator('display-offers').waitFor();
});

it('shows there what a card game has for it, also when it begins anew', async () => {
  const { page, display } = await machine('/br/jogos/?screens=2', { user: 'marina' });
  await page.getByRole('link', { name: 'Roleta' }).click();
  const greeting = display.frameLocator('top-display iframe').getByText('Olá, Marina!');
  await greeting.waitFor();
  // A reloaded display has lost its game and must be given it again.
  await display.reload();
  await greeting.waitFor();
  await page.getByRole('link', { name: 'voltar', exact: true }).click();
  await display.locator('display-offers').waitFor();
});

it('shows odds after the last offer for one round, and leaves none of their channels open', async () => {
  const { page, sandbox } = await secondScreen(['Rodada do Planalto']);
  const offer = page.getByRole('heading', { name: 'Rodada do Planalto' });
  // Adds up the subscriptions of all sockets, as the sandbox sees them.
  const countChannels = async () => {
    const sockets = await sandbox.get<{ subscriptions: readonly string[] }[]>('sockets');
    return sockets.flatMap(({ subscriptions }) => subscriptions).length;
  };
  await offer.waitFor();
  // Taken while an offer is shown. After the round the number has to be exactly this one again, so
  // that nothing piles up over many rounds.
  const channels = await countChannels();
  await page.locator('tv-live match-row').first().waitFor();
  expect(await page.locator('footer').count()).toBe(0);
  await expect.poll(countChannels).toBeGreaterThan(channels);

  await quicken(page, 30);
  // `attached` is enough here, as a table passes quickly and may not have any visible content. The
  // round ends with the offer.
  await page.locator('tv-pre').waitFor({ state: 'attached' });
  await page.locator('tv-top-5').waitFor({ state: 'attached' });
  await offer.waitFor();
  await expect.poll(countChannels).toBe(channels);
});

it('waits for offers that cannot be read at once', async () => {
  const { page } = await visitor(undefined, { edition: 'display', size: '1920x1080' });
  // Returns the function that ends the breakdown.
  const repair = await breakDown(page, '/op/content/br/json/terminal-top-display-slider');
  const asked = page.waitForResponse(/top-display-slider/);
  await page.goto('/br/');
  // Makes sure that the first request has really failed before the repair. The offer must then
  // appear without a reload.
  expect((await asked).status()).toBe(500);
  await page.locator('display-offers').waitFor();
  repair();
  await page.getByRole('heading', { name: 'Rodada do Planalto' }).waitFor();
});

it('shows odds for good where there is no offer, with live results below them', async () => {
  const { page, sandbox } = await secondScreen([]);
  const rows = page.locator('tv-live match-row');
  await rows.first().waitFor();
  const matches = await sandbox.get<Match[]>('matches');
  // The first of a match's sports groups tells its sport.
  const match = matches.find(({ state, sports_groups_ids: [sport] }) => state.is_live && sport === FOOTBALL)!;
  await sandbox.patch(`matches/${match.match_id}`, { score: { home: 7, away: 5 } });
  // The score is set to 7 and 5, so the footer has to read 7:5 before the name of the home team.
  await page.locator('footer .first').getByText(`7:5 ${match.home[0]}`).waitFor();
  await quicken(page, 30);
  await page.locator('tv-top-5').waitFor({ state: 'attached' });
  // After the last table the round starts over with the live matches, since there is no offer to
  // return to.
  await rows.first().waitFor();
});

it('leaves the odds at once for what the main screen wants to show', async () => {
  const { page, display } = await machine('/br/?screens=2', { offers: ['Rodada do Planalto'] });
  // Any address of the same origin will do for the frame, which only has to appear.
  const address = new URL('/op/content/br/json/terminal-slider.json', display.url()).href;
  for (const [action, data, shown] of [
    ['match', { match: { id: 1, isLive: true, livescoreproId: 'lsp-1' } }, 'visualizations'],
    ['iframeSrc', { iframeSrc: address }, 'iframe'],
    ['lottery', address, 'iframe'],
    ['couponSummary', { couponData: { bets: [], totalStake: {}, possibleWinnings: {} } }, 'display-coupon'],
    ['startLeapCommunication', undefined, 'display-coupon'],
  ] as const) {
    // Each case starts from the odds, because leaving them is what is tested. The step back at the
    // end brings them up again.
    await display.locator('tv-odds-tables').waitFor();
    await page.evaluate(
      (message) => {
        // The message is wrapped as the terminal passes it on: as JSON within `message`, again
        // within `data`, and the whole turned into a string twice and escaped. The receiving side
        // has to undo each layer in turn.
        const data = JSON.stringify({ message: JSON.stringify(message) });
        window.TerminalSendMessage?.(0, escape(JSON.stringify(JSON.stringify({ uuid: 'a', data }))));
      },
      { action, data },
    );
    await display.locator(shown).waitFor();
    await display.goBack();
  }
});

it('marks there the odds that the customer has picked', async () => {
  const { page, display, sandbox } = await machine('/br/ao vivo?screens=2', { offers: ['Rodada do Planalto'] });
  const shown = display.locator('tv-live match-row').first();
  // The display's row is matched to the sandbox's data by the names of both teams, so that the
  // same match can be clicked on the first screen.
  const names = await shown.innerText();
  const matches = await sandbox.get<Match[]>('matches');
  const match = matches.find(({ home, away }) => names.includes(home[0]!) && names.includes(away[0]!))!;
  const odds = row(page, match).locator('.odds').first();
  await odds.click();
  await shown.locator('.odds.is-active').waitFor();
  // A second click takes the pick back, and the mark has to go from the display as well.
  await odds.click();
  await expect.poll(() => shown.locator('.odds.is-active').count()).toBe(0);
});
