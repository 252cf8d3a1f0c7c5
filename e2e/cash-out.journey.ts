/*
 * Drives the cashing out of open bets in a real browser against a sandbox, and compares what the
 * page shows with what was asked for and paid there. The first group runs once for each way of
 * cashing out. The later tests cover catching up with a changed price, selling the whole tab at
 * once, and late or moved presses in the list. Most follow one path: a fresh bettor, a planned
 * answer or price, a press, then the number of requests beside the list of payouts. A plan has to
 * be made before the press that it concerns, and an answer that hangs stays open until it is
 * released.
 */
import type { Page } from 'playwright-core';
import { setTimeout as pause } from 'node:timers/promises';
import { comeBackUntil } from './come-back';
import { pressOnceMoved } from './moves';
import { setHidden } from './page-conditions';
import {
  BET_PAGE,
  countCashouts,
  ENTRY,
  entry,
  openBets,
  openPlacedBets,
  payouts,
  type PlacedBet,
  planCashout,
  see,
  take,
  type WayOfCashingOut,
  written,
} from './placed-bets';
import { type Visitor, visitor } from './visitor';

/** Every way to cash a bet out has to hold to the same. */
const WAYS: readonly WayOfCashingOut[] = [ENTRY, BET_PAGE];

const UNKNOWN = 'Houve um problema de conexão durante o processamento das apostas.';
/**
 * Waited for twice in some tests: its coming proves that the request is under way, its going that
 * the page has dealt with the answer.
 */
const processing = (page: Page) => page.getByText('Seu cashout antecipado está sendo processado');
/** Marina's, once the bet is paid. */
const balanceWith = (page: Page, { earlyAmount }: PlacedBet) =>
  page
    .locator('.header')
    .getByText(' BRL')
    .filter({ hasText: (250 + earlyAmount).toFixed(2).replace(/0+$/, '') });
/**
 * Without "exact", Playwright would also accept longer names that contain the word, in capitals or
 * not.
 */
const close = { name: 'fechar', exact: true };

interface Bettor extends Visitor {
  /** Placed on one match that has yet to begin: its offer stands still. */
  readonly bet: PlacedBet;
}

/**
 * The amounts in "bet" are a snapshot of this moment. A test that changes the price has to call
 * openBets again for the new one. At least two single bets must be open, since the second one is
 * taken.
 */
async function bettor(): Promise<Bettor> {
  const visit = await visitor(undefined, { user: 'marina' });
  await visit.sandbox.post('world', { live: 3, markets: 9 });
  await visit.page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  const singles = (await openBets(visit.page)).filter(({ type }) => type === 'single');
  return { ...visit, bet: singles[1]! };
}

/**
 * Enough for a single bet, which has one selection; a change of its odds therefore moves the offer
 * of the whole bet.
 */
const selectionOf = ({ bets }: PlacedBet): string => bets[0]!.betItems[0]!.selection.id;

// The helpers are taken off their object here and called on their own, so a way of cashing out
// must not rely on "this" in them.
describe.each(WAYS)('a bet cashed out by $name', ({ open, button, leave, showPanel, succeed }) => {
  it('is paid once, however often the offer is pressed and however slow the answer is', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    await planCashout(sandbox, { carriedOut: 'first', hang: true });
    // Three clicks within one task of the page, so nothing can be drawn between them. Playwright's
    // own click would wait for the button to be ready each time and hide a double request.
    await button(page, bet).evaluate((element: HTMLElement) => [1, 2, 3].forEach(() => element.click()));
    await processing(page).waitFor();
    // Released only after the notice of processing has been seen, or a fast answer could make it
    // vanish before the test looks.
    await sandbox.post('answers/release');
    await succeed(page, bet);
    await processing(page).waitFor({ state: 'detached' });
    // Both numbers are needed: a second request that was refused would leave the payouts right,
    // but the count at 2.
    expect([await countCashouts(sandbox), await payouts(sandbox)]).toEqual([1, [bet.earlyAmount]]);
    // The pages of placed bets show no balance.
    await page.goto('/br/ajuda/');
    // The balance starts at 250 and is searched for without its closing zeros: an offer of 12.5
    // gives "262.50", cut to "262.5", which is found in the header with or without the last zero.
    await balanceWith(page, bet).waitFor();
  });

  it('may have been paid when the connection breaks, so the user is sent to look', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    // The cashout is carried out although its answer breaks off, so the page can't tell a paid bet
    // from an unpaid one.
    await planCashout(sandbox, { carriedOut: 'first', cut: 5 });
    await take(button(page, bet));
    await page.getByRole('dialog').filter({ hasText: UNKNOWN }).getByRole('button', close).click();
    // What was paid is on offer no more.
    await button(page, bet).waitFor({ state: 'detached' });
    // One request only: the page must not have tried again by itself after the break.
    expect([await countCashouts(sandbox), await payouts(sandbox)]).toEqual([1, [bet.earlyAmount]]);
    await leave(page);
    await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
    await balanceWith(page, bet).waitFor();
  });

  it('is paid at no other price than the one that the user has seen', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    // A silent change leaves the page with the old amount on its button, so the press asks for a
    // price that no longer holds.
    await sandbox.patch(`selections/${selectionOf(bet)}`, { decimal: 1.01, silent: true });
    await take(button(page, bet));
    const dialog = page.getByRole('dialog', { name: 'A oferta mudou' });
    await dialog.getByText('Este valor de cash-out já não é válido.').waitFor();
    await dialog.getByRole('button', close).click();
    // Checked before the second press, because afterwards a payout could no longer be put down to
    // the refused one.
    expect(await payouts(sandbox)).toEqual([]);

    const { earlyAmount } = (await openBets(page)).find(({ id }) => id === bet.id)!;
    expect(earlyAmount).not.toBe(bet.earlyAmount);
    // With the amount given, the press is meant for the button that already shows the new price.
    await take(button(page, bet, earlyAmount));
    await succeed(page, bet);
    expect(await payouts(sandbox)).toEqual([earlyAmount]);
  });

  it('is paid at no lower price than that on which the finger came down', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    const offer = button(page, bet);
    await see(offer);
    await offer.hover();
    // The press is split into its two halves so that the price can fall between them.
    await page.mouse.down();
    // Not silent this time: the page has to redraw the button while the mouse is held down.
    await sandbox.patch(`selections/${selectionOf(bet)}`, { decimal: 50 });
    const { earlyAmount } = (await openBets(page)).find(({ id }) => id === bet.id)!;
    expect(earlyAmount).toBeLessThan(bet.earlyAmount);
    // The button must have changed before the mouse comes up; otherwise this would be an ordinary
    // press at the old price.
    await button(page, bet, earlyAmount).waitFor();
    await page.mouse.up();
    // A whole press at the lower price does sell. The count of 1 below then shows that the split
    // press sent no request.
    await take(offer);
    await succeed(page, bet);
    expect([await countCashouts(sandbox), await payouts(sandbox)]).toEqual([1, [earlyAmount]]);
  });

  it('is paid once when two pages want it at the same time', async () => {
    const { page, sandbox, bet } = await bettor();
    // A page of the same context shares its cookies, so both belong to the same signed-in user.
    const other = await page.context().newPage();
    await other.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
    await Promise.all([open(page, bet), open(other, bet)]);
    await Promise.all([see(button(page, bet)), see(button(other, bet))]);
    await planCashout(sandbox, { hang: true, times: 2 });
    await Promise.all([button(page, bet).click(), button(other, bet).click()]);
    // Both requests must have arrived before either is answered. Otherwise the slower page could
    // learn of the sale first and never ask.
    await expect.poll(() => countCashouts(sandbox)).toBe(2);
    await sandbox.post('answers/release');

    const refusal = (at: Page) => at.getByRole('dialog', { name: 'A oferta mudou' });
    const paid = (at: Page) => succeed(at, bet).then(() => at);
    // Either page may win. Promise.any takes the first that succeeds and also absorbs the later
    // failure of the other, which waits in vain for its success.
    const winner = await Promise.any([paid(page), paid(other)]);
    await refusal(winner === page ? other : page).waitFor();
    // Looks at the winner only after the loser has its refusal, so both answers are known to have
    // been given.
    expect([await refusal(winner).count(), await payouts(sandbox)]).toEqual([0, [bet.earlyAmount]]);
    await button(winner === page ? other : page, bet).waitFor({ state: 'detached' });
  });

  it('is paid once when the user leaves before the answer, and opens nothing then', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    await planCashout(sandbox, { carriedOut: 'first', hang: true });
    await take(button(page, bet));
    await processing(page).waitFor();
    await leave(page);
    // The answer is let go only now, when the view that asked for it has been left.
    await sandbox.post('answers/release');
    await openPlacedBets(page);
    await entry(page, bet).waitFor({ state: 'detached' });
    const dialogs = page.locator('.sb-modal.is-visible');
    // Counted at once, without waiting, which is sound only because the bet has already gone from
    // the list by then.
    expect([await dialogs.count(), page.url().includes('bet-detail')]).toEqual([0, false]);
    expect([await countCashouts(sandbox), await payouts(sandbox)]).toEqual([1, [bet.earlyAmount]]);
  });

  it('is no business of somebody else who signs in before the answer comes', async () => {
    const { page, sandbox, bet } = await bettor();
    await open(page, bet);
    await planCashout(sandbox, { carriedOut: 'first', hang: true });
    await take(button(page, bet));
    await processing(page).waitFor();
    // Ends the session at the sandbox while the cashout still hangs; the page doesn't notice until
    // it comes back and asks who the user is.
    await sandbox.delete('accounts/marina/session');
    const user = page.getByLabel('email or username');
    await comeBackUntil(page, () => user.isVisible());
    await processing(page).waitFor({ state: 'detached' });
    await user.fill('rafael');
    await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
    await page.keyboard.press('Enter');
    // The second user's panel has to be open before the release, so that the late answer meets a
    // page that is his.
    await showPanel(page);
    await sandbox.post('answers/release');
    // Polled, because the page gives no sign of a payment that belongs to somebody else.
    await expect.poll(() => payouts(sandbox)).toEqual([bet.earlyAmount]);

    expect(await entry(page, bet).count()).toBe(0);
    expect(page.url()).not.toContain('bet-detail');
    // The money goes to the account that asked, and the one signed in by now gets nothing.
    expect([await payouts(sandbox), await payouts(sandbox, 'rafael')]).toEqual([[bet.earlyAmount], []]);
  });
});

// Each row is a way to lose touch with the offers. It decides itself when to call "changeUnseen",
// and must end with the page in touch again.
it.each<[string, (visitor: Bettor, changeUnseen: () => Promise<unknown>) => Promise<void>]>([
  [
    'a time in the background',
    async ({ page }, changeUnseen) => {
      await setHidden(page, true);
      await changeUnseen();
      await setHidden(page, false);
    },
  ],
  [
    'a lost socket',
    async ({ sandbox }, changeUnseen) => {
      // The change can come before the drop because it is silent: the open socket doesn't carry
      // it, and only the new connection gives cause to ask again.
      await changeUnseen();
      await sandbox.post('sockets/drop', { address: '/op/sockets/' });
    },
  ],
  [
    'a lost network',
    async ({ page }, changeUnseen) => {
      await page.context().setOffline(true);
      await changeUnseen();
      await page.context().setOffline(false);
    },
  ],
])('is on offer at the price of now after %s', async (_, lose) => {
  const visitor = await bettor();
  const { page, sandbox, bet } = visitor;
  await openPlacedBets(page);
  const offer = (amount: number) => ENTRY.button(page, bet).filter({ hasText: written(amount) });
  await offer(bet.earlyAmount).waitFor();
  // The price is changed from outside the page, so it goes through even while the page's network
  // is off.
  await lose(visitor, () => sandbox.patch(`selections/${selectionOf(bet)}`, { decimal: 1.01, silent: true }));
  const { earlyAmount } = (await openBets(page)).find(({ id }) => id === bet.id)!;
  expect(earlyAmount).not.toBe(bet.earlyAmount);
  await offer(earlyAmount).waitFor();
  // The button for all offers has to follow as well: its sum is worked out from the amounts of
  // now, not from the snapshot.
  await page
    .getByRole('button', { name: 'sacar tudo' })
    .filter({ hasText: written((await openBets(page)).reduce((sum, { earlyAmount }) => sum + earlyAmount, 0)) })
    .waitFor();
});

it('takes all offers of the tab at once, each for itself', async () => {
  const { page, sandbox, bet } = await bettor();
  // Offers of live matches would move.
  const all = (await openBets(page)).filter(({ isLive }) => !isLive);
  const others = all.filter(({ id }) => id !== bet.id);
  // A bet without an offer, under an id of its own. It must count neither in the sum on the button
  // nor among the requests.
  const priceless = { ...bet, id: 1, uuid: 'K0000000001', earlyAmount: null };
  const data = [...all, priceless];
  const firstPage = '/op/betslips/?early_cashout=1&limit=5&status=open';
  await sandbox.post('answers', { address: firstPage, exact: true, body: { data }, times: 9 });
  // The last argument limits the refusal to this one bet; the others are cashed out as usual.
  await planCashout(sandbox, { status: 400, body: { title: 'Recusada', detail: 'Motivo: teste' } }, bet);

  await openPlacedBets(page);
  const sum = others.reduce((total, { earlyAmount }) => total + earlyAmount, bet.earlyAmount);
  await take(page.getByRole('button', { name: 'sacar tudo' }).filter({ hasText: written(sum) }));
  const refusal = page.getByRole('dialog', { name: 'Recusada' });
  await refusal.getByText('Motivo: teste').waitFor();
  const paid = await payouts(sandbox);
  // The requests may be carried out in any order, so both lists are sorted. The default sort
  // compares as text, which does no harm when both sides use it.
  expect([...paid].sort()).toEqual(others.map(({ earlyAmount }) => earlyAmount).sort());
  await page.waitForURL((url) => others.every(({ uuid }) => decodeURIComponent(url.pathname).includes(uuid)));
  // One request for each other bet and one for the refused bet; the bet without a price adds none.
  expect(await countCashouts(sandbox)).toBe(others.length + 1);

  // What was paid comes first, then what wasn't.
  const coupon = page.getByRole('dialog', { name: 'Aposta', exact: true });
  // Leaves out the refused bet, unlike the sum on the button. With others of 10 and 20 and a
  // refused 5, the button says 35 and the summary 30.00.
  const paidInAll = others.reduce((total, { earlyAmount }) => total + earlyAmount, 0);
  await coupon
    .locator('.has-cashout-summary')
    .filter({ hasText: paidInAll.toFixed(2) })
    .waitFor();
  await coupon.getByRole('button', { name: 'fechar' }).first().click();
  await coupon.waitFor({ state: 'detached' });
  await refusal.getByRole('button', close).click();
  await refusal.waitFor({ state: 'hidden' });
});

it('leaves the other offers in their places, with what they pay in all, while they are asked for anew', async () => {
  const { page, sandbox, bet } = await bettor();
  await openPlacedBets(page);
  const others = (await openBets(page)).filter(({ id }) => id !== bet.id);
  const sum = others.reduce((total, { earlyAmount }) => total + earlyAmount, 0);
  const all = page.getByRole('button', { name: 'sacar tudo' });
  await all.filter({ hasText: `(${others.length + 1})` }).waitFor();
  const offers = '/op/betslips/?early_cashout=1';
  // Counted before the sale, so that a higher number later proves that the list has been asked for
  // anew.
  const asked = await sandbox.countRequests(offers);
  // From here on no new list arrives. What the page shows after the sale must come from what it
  // already had.
  await sandbox.post('answers', { address: offers, hang: true, times: 9 });
  await take(ENTRY.button(page, bet));
  await ENTRY.succeed(page, bet);
  await expect.poll(() => sandbox.countRequests(offers)).toBeGreaterThan(asked);
  await entry(page, bet).waitFor({ state: 'detached' });
  expect(await page.locator('[betslip-my-bets-item]').count()).toBe(others.length);
  // The number in brackets falls by the sold bet alone: of five offers, "(4)" remain.
  expect(await all.textContent()).toContain(`(${others.length})`);
  expect(await all.textContent()).toContain(written(sum));
});

it('sells no other bet by a late second press while the code of its summary is still on its way', async () => {
  const { page, sandbox, bet } = await bettor();
  // High enough to leave the list unscrolled, as the taps below go to fixed points of the screen.
  await page.setViewportSize({ width: 390, height: 1500 });
  await openPlacedBets(page);
  const next = (await openBets(page)).findLast(({ type }) => type === 'single')!;
  await see(ENTRY.button(page, next));
  // Both places are measured before the sale, since the sold entry has no box once it is gone.
  const sold = (await entry(page, bet).boundingBox())!;
  const { x, y } = (await ENTRY.button(page, next).boundingBox())!;
  // Holds the script back for three seconds, while the four taps fall about 0.9, 1.3, 1.7 and 2.1
  // seconds after the press.
  await page.route(/my-bets[^/]*\.js/, async (route) => {
    await pause(3000);
    await route.continue();
  });
  await ENTRY.button(page, bet).click();
  for (const time of [900, 400, 400, 400]) {
    await pause(time);
    // There the next offer stands once the sold bet has gone.
    await page.touchscreen.tap(x + 20, y - sold.height + 15);
  }
  await ENTRY.succeed(page, bet);
  expect([await countCashouts(sandbox), await payouts(sandbox)]).toEqual([1, [bet.earlyAmount]]);
});

it('leaves its user free to go on when the code of its summary never comes', async () => {
  const { page, sandbox, bet } = await bettor();
  await openPlacedBets(page);
  const next = (await openBets(page)).findLast(({ type }) => type === 'single')!;
  // A handler that neither continues, answers nor aborts leaves the request open for good, so the
  // script neither loads nor fails.
  await page.route(/my-bets[^/]*\.js/, () => undefined);
  await take(ENTRY.button(page, bet));
  await entry(page, bet).waitFor({ state: 'detached' });
  await take(ENTRY.button(page, next));
  // The latest payout stands first, so the bet sold second leads the list.
  await expect.poll(() => payouts(sandbox)).toEqual([next.earlyAmount, bet.earlyAmount]);
});

it('lets its user go on to another page when the code of its summary is late', async () => {
  const { page, bet } = await bettor();
  await openPlacedBets(page);
  await page.route(/my-bets[^/]*\.js/, () => undefined);
  await take(ENTRY.button(page, bet));
  await entry(page, bet).waitFor({ state: 'detached' });
  await ENTRY.leave(page);
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await page.locator('match-row').first().waitFor();
  await page.waitForURL('/br/ao vivo/');
});

it('takes no offer that has just come below the finger, and shows a bet again whose market has opened', async () => {
  const { page, sandbox, bet } = await bettor();
  const selection = `selections/${selectionOf(bet)}`;
  // A bet on several matches, so suspending the selection of the single bet isn't meant to touch
  // its own offer.
  const next = (await openBets(page)).findLast(({ type, isLive }) => type === 'combi' && !isLive)!;
  // All bets stand on the screen: in a list that was scrolled, the browser would hold this one in its place.
  await page.setViewportSize({ width: 390, height: 3000 });
  await openPlacedBets(page);
  await see(ENTRY.button(page, next));
  // Set up before the change below, because it has to be watching when the button moves.
  const press = await pressOnceMoved(ENTRY.button(page, next), 'new');
  await sandbox.patch(selection, { status: 'suspended' });
  // "evaluate" waits for the promise, so the count below is read only after the press has
  // happened.
  await press.evaluate(({ isDone }) => isDone);
  expect(await countCashouts(sandbox)).toBe(0);

  // A panel that opens by now has never seen that bet.
  await page.reload({ waitUntil: 'domcontentloaded' });
  await openPlacedBets(page);
  await ENTRY.button(page, next).waitFor();
  expect(await entry(page, bet).count()).toBe(0);
  // The reloaded panel got its list while this market was suspended, so the bet has to be added,
  // not just shown again.
  await sandbox.patch(selection, { status: 'open' });
  await ENTRY.button(page, bet).waitFor();
});
