/*
 * Exercises the screen on which a stream plays beside the odds: placing a bet there, swiping
 * between matches, and what it says to those who can't watch. watch() signs a user in, gives a
 * stream to the matches and opens the screen from the page of the earliest one. The tests that bet
 * or swipe start from there, while the last two go straight to the stream's address as visitors.
 * Bets are confirmed by the stakes that the sandbox has recorded, not just by what the screen
 * shows.
 */
import type { Page } from 'playwright-core';
import { paidStakes, player, STREAM_KEYPAD, streamKeypad } from './betslip';
import type { Match } from './match-list';
import { FIRST_GENERATION, SECOND_GENERATION } from './offers';
import { signInByPassword } from './sign-in-dialog';
import { swipe } from './swipe';
import { address } from './visitor';

const stream = { enabled: true, countries: ['BR'], stream_provider: 'br' };
const screenOf = (page: Page) => page.locator('.tv-bet');
/**
 * Hidden odds are left out, so first() and nth(1) count what a user can see.
 */
const odds = (page: Page) => screenOf(page).locator('.odds:visible');
const button = (page: Page, name: string) => screenOf(page).getByRole('button', { name, exact: true });
const header = (page: Page) => page.locator('.header').getByText(' BRL');

/** Signed in, on the page of a live match, from where the stream takes the screen. */
async function watch(size: '844x390' | '640x360' | '390x844' | '320x568' | '1366x800', edition?: string) {
  const { page, sandbox, matches } = await player({ user: 'marina', size, edition });
  // Sorts a copy by start time. The swipe tests rely on this order to name the next match and the
  // one after it.
  const byStart = [...matches].sort((a, b) => Date.parse(a.date) - Date.parse(b.date));
  // Each match gets a stream, or the swipes would have no neighbours to lead to.
  for (const { match_id: id } of matches) {
    await sandbox.patch(`matches/${id}`, { streams: stream });
  }
  await page.goto(`/br/match-quick/${byStart[0]!.match_id}`);
  await page.getByRole('button', { name: 'Veja & Aposte' }).click();
  // This button belongs to the stream screen, so callers get the page when the screen is up.
  await button(page, 'mercados').waitFor();
  return { page, sandbox, matches: byStart };
}

/**
 * Matches the whole address, with or without a slash at its end. The id has to fill the last part:
 * for 123, an address that ends in /1234/ doesn't fit.
 */
const isPageOf = ({ match_id: id }: Pick<Match, 'match_id'>) => new RegExp(`^/br/ao vivo/.*/${id}/?$`);

it.each([
  { size: '844x390', ...SECOND_GENERATION },
  { size: '640x360', ...SECOND_GENERATION },
  { size: '390x844', ...SECOND_GENERATION },
  { size: '320x568', ...SECOND_GENERATION },
  { size: '1366x800', ...SECOND_GENERATION },
  { size: '844x390', ...FIRST_GENERATION },
] as const)(
  'places the odds that were pressed last beside the picture, and gives the page back ($size, edition $edition)',
  async ({ size, edition, idOf }) => {
    const { page, sandbox, matches } = await watch(size, edition);
    const time = () =>
      screenOf(page)
        .locator('video')
        .evaluate((video: HTMLVideoElement) => video.currentTime);
    // A video element alone proves little. The time moves on only when the picture really plays.
    await expect.poll(time, { timeout: 15_000 }).toBeGreaterThan(0);
    expect(await header(page).isVisible()).toBe(false);

    await button(page, 'mercados').click();
    await odds(page).first().click();
    // A stake chosen for the first odds and then abandoned. It may not turn up with the second
    // ones, which is why the bet button has to be disabled further down.
    await button(page, '50.00 BRL').click();
    await button(page, 'Voltar').click();
    // Read from the list before the press, to compare it with what the keypad shows.
    const value = await odds(page).nth(1).locator('.odds__value').innerText();
    await odds(page).nth(1).click();
    await streamKeypad(page).getByText(value, { exact: true }).waitFor();
    // Asks for the topmost element one pixel inside the upper left corner. The answer is a
    // different one when something covers the element, and null when the corner is out of sight.
    const isInSight = (element: Element) => {
      const { left, top } = element.getBoundingClientRect();
      return document.elementFromPoint(left + 1, top + 1) === element;
    };
    expect(await streamKeypad(page).locator('.market').evaluate(isInSight)).toBe(true);
    expect(await STREAM_KEYPAD.button(page).isDisabled()).toBe(true);
    await STREAM_KEYPAD.open(page, '4.35');
    await streamKeypad(page)
      .getByText(`${(4.35 * Number(value)).toFixed(2)} BRL`)
      .waitFor();
    await STREAM_KEYPAD.button(page).click();
    await STREAM_KEYPAD.placed(page).waitFor();
    // One bet with the second stake. The 50 from before was not placed.
    expect(await paidStakes(sandbox)).toEqual([4.35]);

    await odds(page).first().waitFor();
    await button(page, 'fechar').click();
    await header(page).waitFor();
    expect(address(page)).toMatch(isPageOf({ match_id: idOf(matches[0]!.match_id) }));
    expect([await screenOf(page).count(), await page.locator('.odds.is-active').count()]).toEqual([0, 0]);
    // parseInt stops at the x, so "640x360" counts as 640 and has no betslip in the panel, while
    // "844x390" counts as 844 and has one.
    await expect.poll(() => page.locator('betslip-panel .betslip').count()).toBe(parseInt(size) < 700 ? 0 : 1);
  },
);

it('shows new odds before it takes them, with the pick and its stake', async () => {
  const { page, sandbox, matches } = await watch('844x390');
  await button(page, 'mercados').click();
  await odds(page).first().click();
  await STREAM_KEYPAD.open(page, '20');
  // The first selection of the earliest match is taken to be the one behind the first odds on the
  // screen.
  const { selection_id: id } = matches[0]!.markets[0]!.selections[0]!;
  // At 7 the stake of 20 would win 140.00 and is cancelled. At 6 it would win 120.00 and is
  // confirmed. The second round also shows that cancelling keeps the pick and its stake.
  for (const [decimal, answer] of [
    [7, 'cancelar'],
    [6, 'confirmar'],
  ] as const) {
    await sandbox.patch(`selections/${id}`, { decimal, silent: true });
    await STREAM_KEYPAD.button(page).filter({ hasText: 'fazer aposta' }).click();
    await streamKeypad(page).getByText('Uma ou mais taxas foram modificadas').waitFor();
    await streamKeypad(page)
      .getByText(`${decimal * 20}.00 BRL`)
      .waitFor();
    // The press has to bring up the question and not a bet, so nothing may be paid in either round
    // before the answer.
    expect(await paidStakes(sandbox)).toEqual([]);
    await button(page, answer).click();
  }
  await STREAM_KEYPAD.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([20]);
});

it('leads by swipes to the next stream, and takes no pick along', async () => {
  const { page, matches } = await watch('390x844');
  const [, second, third] = matches as [Match, Match, Match];
  // The earliest match has none before it, so a swipe this way ends in a message.
  await swipe(page, 320);
  await page.getByText('Nenhum evento anterior').waitFor();
  await button(page, 'mercados').click();
  await odds(page).first().click();
  await streamKeypad(page).waitFor();
  // The event that a phone app gets from the device's back button. It has to close the keypad and
  // leave the stream open, as the next press on the odds shows.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await streamKeypad(page).waitFor({ state: 'detached' });
  await odds(page).first().click();
  await streamKeypad(page).waitFor();
  await swipe(page, -320);
  await page.waitForURL((url) => url.pathname.endsWith(second.match_id));
  // The address can change before the odds do. Waiting for the home side's name makes sure that
  // the new match is on the screen when the keypad is looked for.
  await odds(page).filter({ hasText: second.home[0] }).first().waitFor();
  expect(await streamKeypad(page).count()).toBe(0);
  await swipe(page, -320);
  await page.waitForURL((url) => url.pathname.endsWith(third.match_id));
  await odds(page).filter({ hasText: third.home[0] }).first().waitFor();
  await button(page, 'fechar').click();
  // Closing leads to the match watched last, not to the one from which the screen was opened.
  await expect.poll(() => address(page)).toMatch(isPageOf(third));

  await page.getByRole('button', { name: 'Veja & Aposte' }).click();
  await button(page, 'mercados').waitFor();
  await swipe(page, 320);
  await page.waitForURL((url) => url.pathname.endsWith(second.match_id));
  // One step back has to leave the stream although a swipe came in between, so swipes may not add
  // to the history.
  await page.goBack();
  await header(page).waitFor();
  expect(address(page)).toMatch(isPageOf(third));
});

it('leads by swipes to the next stream of the first generation, and then to its page', async () => {
  const { page, matches } = await watch('390x844', FIRST_GENERATION.edition);
  const [, second] = matches as [Match, Match];
  await button(page, 'mercados').click();
  await odds(page).first().click();
  await streamKeypad(page).waitFor();
  await swipe(page, -320);
  await odds(page).filter({ hasText: second.home[0] }).first().waitFor();
  expect(await streamKeypad(page).count()).toBe(0);
  await button(page, 'fechar').click();
  // The first generation has match ids of its own, and idOf translates the sandbox's id into them.
  await expect.poll(() => address(page)).toMatch(isPageOf({ match_id: FIRST_GENERATION.idOf(second.match_id) }));
});

it('tells visitors to sign in, and then shows the stream; where there is none it says so', async () => {
  const { page, sandbox, matches } = await player({});
  const [match, other] = matches as [Match, Match];
  await sandbox.patch(`matches/${match.match_id}`, { streams: stream });
  await page.goto(`/br/visualizar-veja-aposte/${match.match_id}`);
  await screenOf(page).getByText('Faça o login para assistir a este jogo.').waitFor();
  await button(page, 'entrar').click();
  await signInByPassword(page, 'marina');
  // The video has to appear on the same screen after the sign-in, without loading the page again.
  await screenOf(page).locator('video').waitFor();
  await sandbox.patch(`matches/${other.match_id}`, { streams: { enabled: false } });
  await page.goto(`/br/visualizar-veja-aposte/${other.match_id}`);
  await screenOf(page).getByText('Não foi possível carregar a transmissão.').waitFor();
});

it('tells visitors of the first generation, and users without money, what they lack for the stream', async () => {
  const { page, sandbox, matches } = await player({ edition: FIRST_GENERATION.edition });
  const { match_id: id } = matches[0]!;
  // Shared by both refusals below. They have the same status of 400 and differ in the title alone,
  // which decides between the deposit dialog and the general message.
  const answer = { address: '/op/classic/_api/v1/offer/matches/tv-stream-v2/', status: 400 };
  await sandbox.patch(`matches/${id}`, { streams: stream });
  await sandbox.post('answers', { ...answer, body: { status: 400, title: 'Empty wallet' } });
  await page.goto(`/br/visualizar-veja-aposte/${FIRST_GENERATION.idOf(id)}`);
  await screenOf(page).getByText('Faça o login para assistir a este jogo.').waitFor();
  await button(page, 'entrar').click();
  await signInByPassword(page, 'marina');
  const dialog = page.getByRole('dialog', { name: 'Depósito' });
  await dialog.getByRole('button', { name: 'depósito', exact: true }).waitFor();

  await sandbox.post('answers', { ...answer, body: { status: 400, title: 'Not found' } });
  await page.reload();
  await screenOf(page).getByText('Não foi possível carregar a transmissão.').waitFor();
});
