/*
 * Checks what becomes of picks that the device has kept while the operator's offer changes, fails
 * or loses them. The first journey follows two picks through a reload, the background and a change
 * of user, and compares the list and the local storage with the odds set in the sandbox. The
 * others run for each edition in OFFERS and start from combination, which leaves three picks in an
 * open betslip and gives the means to withdraw them. They then check when the notice comes, what
 * it counts, and that no bet is placed before it was seen.
 */
import type { Page } from 'playwright-core';
import {
  KEYPAD,
  openBetslip,
  paidStakes,
  PANEL,
  pick,
  placements,
  player,
  pressKeys,
  QUICK_BET,
  quickBet,
  stakeField,
} from './betslip';
import { type Match, odds, row, selection, subscriptions } from './match-list';
import { OFFERS } from './offers';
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
  // Changes the first pick alone; the second keeps its odds and shows that an update does not
  // spill over.
  const setOdds = (decimal: number) => sandbox.patch(`selections/${first.selection_id}`, { decimal });
  await setOdds(2.5);
  await page.goto(LIVE);
  await row(page, match).waitFor();
  await odds(page, match).first().click();
  await odds(page, other).first().click();
  await expect.poll(() => chosen(page)).toHaveLength(2);

  // Two searches for markets fail after the reload. The picks must stay on the device meanwhile,
  // and the page has to ask again by itself to learn of the 3.5 set below.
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
  // The new odds must wait until the page has given up its subscription. Sent earlier, 4.5 could
  // still arrive by it, and the journey would not show that the page catches up on its return.
  await expect.poll(() => subscriptions(sandbox)).not.toContain(`markets_${match.match_id}`);
  await setOdds(4.5);
  await setHidden(page, false);
  await expect.poll(async () => (await kept(page))[0]).toEqual([first.selection_id, 4.5]);

  // Ends the session on the server and signs in as somebody else: the picks belong to the device,
  // not to the user.
  await sandbox.delete('session');
  await signIn(page, 'rafael');
  // Holding the answer back keeps the betslip in its loading state long enough to be seen. The
  // button already counts 2, from what is kept; the rows come after the release.
  await sandbox.post('answers', { address: MARKETS, hang: true });
  await page.reload();
  await page.getByRole('button', { name: 'Bilhete de aposta' }).getByText('2', { exact: true }).click();
  await page.locator('betslip-panel').getByRole('status', { name: 'Carregando' }).waitFor();
  await sandbox.post('answers/release');
  await expect.poll(() => page.locator('betslip-panel bet-row').count()).toBe(2);
});

describe.each(OFFERS)('when the operator takes some out (edition $edition)', (offer) => {
  const notice = (page: Page) => page.getByRole('dialog', { name: 'Seu bilhete de apostas foi carregado, mas ...' });
  const close = (page: Page) => notice(page).getByRole('button', { name: 'Fechar' }).last().click();
  const tab = (page: Page, name: string) => page.locator('betslip-bet-types-nav').getByRole('button', { name });

  /** Somebody who has combined the first odds of three matches. */
  async function combination() {
    const visit = await player({ user: 'marina', edition: offer.edition });
    const { page, sandbox, matches } = visit;
    const picks = await pick(page, ...matches);
    await openBetslip(page);
    // Three picks become a combination by themselves; the notices about a change to a single bet
    // rest on that.
    await expect.poll(() => tab(page, 'combinada').getAttribute('aria-pressed')).toBe('true');
    const withdraw = (index: number) => sandbox.patch(`selections/${picks[index]!.selection_id}`, { missing: true });
    // Counted up so that each score differs from the last: 1:0, then 2:0. The same score sent
    // twice might not be news.
    let home = 0;
    /** The open betslip asks the operator at most once in 3 s, and only when there is news. */
    const withdrawUntil = async (index: number, isSeen: () => Promise<boolean>): Promise<void> => {
      // Repeats both the withdrawal and the news, because news that falls into the pause of 3 s
      // may lead to no question. With a look about every 500 ms for 15 s, several of those pauses
      // pass.
      const look = async () => {
        await withdraw(index);
        await sandbox.patch(`matches/${matches[2]!.match_id}`, { score: { home: ++home, away: 0 } });
        return isSeen();
      };
      await expect.poll(look, { timeout: 15_000, interval: 500 }).toBe(true);
    };
    const withdrawAndHear = (index: number, text: string) =>
      withdrawUntil(index, () => notice(page).getByText(text).isVisible());
    return { ...visit, withdraw, withdrawUntil, withdrawAndHear };
  }

  it('an open betslip tells how many have gone and what it has become, before the rest is placed', async () => {
    const { page, sandbox, withdrawUntil, withdrawAndHear } = await combination();
    // Whoever is typing a stake finishes first.
    await pressKeys(page, stakeField(page), '5');
    // The row goes at once, but the notice waits while the keypad is open.
    await withdrawUntil(0, async () => (await page.locator('betslip-panel bet-row').count()) === 2);
    expect(await notice(page).isVisible()).toBe(false);
    // This press brings the notice instead of a bet; the empty placements below confirm it.
    await KEYPAD.button(page).click();
    await notice(page).getByText('1 seleção é não está mais disponível.').waitFor();
    await notice(page).getByText('Seu número atual de seleções é de 2.').waitFor();
    // Two picks still make a combination, so there is no change of type to tell.
    expect(await notice(page).getByText('foi alterado').count()).toBe(0);
    // The notice is still open and adds up: one gone before and one now make 2, which leaves 1 of
    // the 3 and turns the combination into a single bet.
    await withdrawAndHear(1, '2 seleções são não está mais disponível.');
    await notice(page).getByText('Seu número atual de seleções é de 1.').waitFor();
    await notice(page).getByText('foi alterado de Combi para Single.').waitFor();
    expect(await placements(sandbox, offer)).toEqual([]);

    await close(page);
    await PANEL.button(page).click();
    await PANEL.placed(page).waitFor();
  });

  it('one of the other generation, which the offer refuses, goes alone, and only by its answer', async () => {
    const { page, sandbox } = await combination();
    // Runs before the app's own scripts on the reload, so the app reads the first pick with
    // foreign ids as if it had been kept that way.
    await page.addInitScript((id) => {
      const betslip = JSON.parse(localStorage.getItem('betslip')!);
      for (const record of ['match', 'market', 'selection']) {
        betslip.bets[0][record].id = id;
      }
      localStorage.setItem('betslip', JSON.stringify(betslip));
    }, offer.foreignId);
    // The first question about the picks is held and then fails. The button must still count 3
    // during that time, since a failure says nothing about a pick; the notice comes with a later
    // answer.
    await sandbox.post('answers', { address: offer.matchesOfPicks, hang: true, status: 503 });
    await page.reload();
    await page.getByRole('button', { name: 'Bilhete de aposta' }).getByText('3', { exact: true }).click();
    await sandbox.post('answers/release');
    await notice(page).getByText('1 seleção é não está mais disponível.').waitFor();
    await notice(page).getByText('Seu número atual de seleções é de 2.').waitFor();
    expect(await page.locator('betslip-panel bet-row').count()).toBe(2);
  });

  it('a closed one tells it when it is opened, or before its last pick is placed on the spot', async () => {
    const { page, sandbox, matches, withdraw, withdrawAndHear } = await combination();
    await page.locator('betslip-panel .btn-close').first().click();
    // Withdrawn without waiting for a sign of it, as the betslip is closed; the reload brings the
    // new state.
    await withdraw(0);
    await withdraw(1);
    await page.reload();
    await quickBet(page).getByText(matches[2]!.home[0]!).waitFor();
    // With the betslip closed, one pick is left for the quick bet, and the notice holds back until
    // the user acts.
    expect(await notice(page).isVisible()).toBe(false);
    await QUICK_BET.button(page).click();
    await notice(page).getByText('2 seleções são não está mais disponível.').waitFor();
    expect(await placements(sandbox, offer)).toEqual([]);

    // Reloads with the notice unclosed, so opening the betslip has to tell the same again.
    await page.reload();
    await openBetslip(page);
    await notice(page).getByText('foi alterado de Combi para Single.').waitFor();
    await withdrawAndHear(2, '3 seleções são não está mais disponível.');
    await notice(page).getByText('Seu número atual de seleções é de 0.').waitFor();
    await close(page);

    // Takes the second odds of the match, since the first were withdrawn above.
    await odds(page, matches[0]!).nth(1).click();
    await QUICK_BET.button(page).click();
    await QUICK_BET.placed(page).waitFor();
    // Exactly one stake shows that the emptied betslip takes a new pick and that the earlier
    // press, which met the notice, paid nothing.
    expect(await paidStakes(sandbox)).toHaveLength(1);
  });
});
