/*
 * Journeys of a cashier who scans several coupons at a till and pays them in one run. `bets`
 * fetches real bets of the account, the tests scan them by terminal, keyboard, text field or
 * camera, and the sandbox then loses, delays or cuts off answers to single payouts. What counts is
 * that the till tells three outcomes apart: paid, not paid, and paid without anybody knowing by
 * whom. Answers have to be prepared before the run that meets them, and `bets` goes before the app
 * is opened, since it takes the page elsewhere.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { changeEdition } from './change-edition';
import { comeBack } from './come-back';
import { giveCamera, hold, holdBarCode } from './held-codes';
import { wait } from './kiosk';
import { breakDown, changeWaits } from './page-conditions';
import { setPayoutTime } from './payout-time';
import { visitor } from './visitor';

/**
 * `uuid` is what a coupon's code holds and what ends the address of a payout; `id` is the number
 * that the row on the list shows.
 */
interface Bet {
  readonly uuid: string;
  readonly id: number;
  readonly status: { readonly label: string };
  readonly payout: { readonly net: number };
}

/**
 * With a `uuid` behind it this is the payout of one bet, alone it stands for those of all bets.
 */
const PAYOUTS = '/op/betslips/cashout/';
const PATH = '/br/(modal:qrcode-scanner-multi)?machine=sellpoint-1';

/** The cashier's bets: two that have won, one that was returned, and one that was lost. */
async function bets(page: Page): Promise<readonly Bet[]> {
  // A plain script of the same origin is enough for the relative `fetch` below, and the app
  // doesn't start yet.
  await page.goto('/app-config.js');
  const all = await page.evaluate(async () => {
    const answer = await fetch('/op/betslips/paginated/?limit=50', { headers: { device: 'mobile' } });
    return ((await answer.json()) as { data: Bet[] }).data;
  });
  const labelled = (label: string) => all.filter(({ status }) => status.label === label);
  // Callers take the bets by position, so the account needs at least two that have won, one
  // returned and one lost. With fewer winners the others would move forward unnoticed.
  return [...labelled('won').slice(0, 2), labelled('return')[0]!, labelled('lost')[0]!];
}

const rowOf = (page: Page, { id }: Bet) => page.getByRole('listitem').filter({ hasText: `id #${id}` });
/** The line of a bet that was paid in this shop, but nobody knows by whom. */
const inDoubt = (page: Page, bet: Bet) =>
  rowOf(page, bet).getByText(
    new RegExp(`${bet.payout.net.toFixed(2)} BRL, .*\\d\\d:\\d\\d, .* só se nenhum outro caixa`),
  );

it('pays several bets in one run, and keeps those on the list that could not be paid or had been', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const [first, second, returned, lost] = (await bets(page)) as [Bet, Bet, Bet, Bet];
  // The till itself signs in before its cashier counts as there.
  await sandbox.post('answers', { address: '/op/classic/_api/v1/auth/terminal/', method: 'POST', delay: 4000 });
  await page.goto(PATH);
  const field = page.getByLabel('Escanear bilhete');
  // The till must be ready for a scan without a click into the field.
  await expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);
  const scan = (code: string) => page.evaluate((text) => window.scriptedTerminal!.scan(text), code);
  const row = (bet: Bet) => rowOf(page, bet);

  await scan(`POS:${first.uuid}`);
  await page.getByText('Este código não é de uma aposta.').waitFor();
  // The first coupon comes twice, yet there are four rows in the end. The accepted scans also
  // clear away the message about the wrong code.
  for (const bet of [first, second, returned, lost, first]) {
    await scan(`#${bet.uuid}`);
    await row(bet).waitFor();
  }
  await page.getByText('Este código não é de uma aposta.').waitFor({ state: 'detached' });
  expect(await page.getByRole('listitem').filter({ hasText: 'id #' }).count()).toBe(4);
  // The lost bet is on the list but adds nothing to the sum.
  const sum = (...paid: Bet[]) => `${paid.reduce((total, { payout }) => total + payout.net, 0).toFixed(2)} BRL`;
  await page
    .getByRole('definition')
    .filter({ hasText: sum(first, second, returned) })
    .waitFor();

  await setPayoutTime(page, sandbox);
  // To the till both failures look alike, as the connection is cut without an answer. The second
  // bet stays unpaid, while the returned one is paid before the cut.
  await sandbox.post('answers', { address: PAYOUTS + second.uuid, method: 'POST', carriedOut: 'never', cut: 0 });
  await sandbox.post('answers', { address: PAYOUTS + returned.uuid, method: 'POST', carriedOut: 'first', cut: 0 });
  const pay = async (...paid: Bet[]) => {
    await page.getByRole('button', { name: 'pagar', exact: true }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'pagamento', exact: true }).click();
    const dialog = page.getByRole('dialog', { name: 'pagamento concluído' });
    await dialog.getByText(`Favor pagar o valor de ${sum(...paid)}`).waitFor();
    await dialog.getByRole('button', { name: 'OK' }).click();
  };
  const cameOut = () => page.evaluate(() => window.scriptedTerminal!.printed.length);

  // Only the first bet is surely paid, so the cashier is told its amount alone. The paid and the
  // lost bet leave the list; the other two stay, each with its own message.
  await pay(first);
  await row(second).getByText('erro no pagamento').waitFor();
  await inDoubt(page, returned).waitFor();
  expect([await row(first).count(), await row(lost).count()]).toEqual([0, 0]);
  await expect.poll(cameOut, wait).toBe(1);

  // The prepared failure was good for one request, so this run succeeds.
  await pay(second);
  await page.getByText('scan first').waitFor();
  await expect.poll(cameOut, wait).toBe(2);
  expect(await page.evaluate(() => window.scriptedTerminal!.drawerOpenings)).toBe(2);
  // One for the first bet, two for the second, one for the returned. The lost bet was never sent,
  // and the doubtful one not again.
  expect(await sandbox.countRequests(PAYOUTS, 'POST')).toBe(4);
});

it('takes what the hand scanner reads after each press, which presses no button itself', async () => {
  const { page } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const [first, second, returned, lost] = (await bets(page)) as [Bet, Bet, Bet, Bet];
  await page.goto(PATH);
  const field = page.getByLabel('Escanear bilhete');
  const scan = async (bet: Bet) => {
    // The hand scanner works like a keyboard that ends with Enter. If a button had the focus, this
    // Enter would press it.
    await page.keyboard.type(`#${bet.uuid}`);
    await page.keyboard.press('Enter');
    await rowOf(page, bet).waitFor();
  };
  const expectFocus = () => expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);
  const pay = page.getByRole('button', { name: 'pagar', exact: true });
  const question = page.getByRole('dialog', { name: 'pagamento' });
  await expectFocus();
  await scan(first);
  await page.getByRole('button', { name: `remover #${first.id}` }).click();
  await rowOf(page, first).waitFor({ state: 'detached' });
  await expectFocus();
  await scan(first);

  await pay.click();
  await question.waitFor();
  const wayOut = page.getByRole('dialog', { name: 'Escanear Vários' }).getByRole('button', { name: 'Fechar' });
  // The way out of the list lies beneath the question. Playwright's own click would refuse a
  // covered button, so the mouse goes to its place, 9 pixels inside the corner. The question has
  // to be there still for the next line.
  const { x, y } = (await wayOut.boundingBox())!;
  await page.mouse.click(x + 9, y + 9);
  await question.getByRole('button', { name: 'Fechar' }).click();
  await question.waitFor({ state: 'hidden' });
  await expectFocus();
  await scan(lost);
  // The button was used last, but the Enter of the scan has not pressed it again.
  expect(await question.isVisible()).toBe(false);

  await pay.click();
  await question.getByRole('button', { name: 'pagamento', exact: true }).click();
  await question.getByRole('button', { name: 'OK' }).click();
  await question.waitFor({ state: 'hidden' });
  await expectFocus();
  await scan(second);

  // Somebody has left the focus on a button by the keys.
  await pay.focus();
  // The scan has to reach the field although it starts on the button, and its Enter must not open
  // the question.
  await scan(returned);
  expect(await question.isVisible()).toBe(false);
});

it('tells a cashier the whole sum while the bets are paid, and also when session and screen have ended before', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const [first, second, third] = (await bets(page)) as [Bet, Bet, Bet];
  await giveCamera(page);
  await page.goto(PATH);
  for (const bet of [first, second]) {
    await page.getByLabel('Escanear bilhete').fill(bet.uuid);
    await page.getByRole('button', { name: 'próximo', exact: true }).click();
    await rowOf(page, bet).waitFor();
  }
  // The payout is made at once, but its answer is held back until the release, which keeps the run
  // open for everything in between.
  await sandbox.post('answers', { address: PAYOUTS + second.uuid, method: 'POST', carriedOut: 'first', hang: true });
  await page.getByRole('button', { name: 'pagar', exact: true }).click();
  const dialog = page.getByRole('dialog', { name: 'pagamento' });
  await dialog.getByRole('button', { name: 'pagamento', exact: true }).click();
  await rowOf(page, first).getByText('pago (').waitFor();
  // The next coupon lies before the camera already.
  await hold(page, `#${third.uuid}`);
  await rowOf(page, third).waitFor();
  // The third bet came on the list during the run, so it isn't part of this sum.
  const sum = `${(first.payout.net + second.payout.net).toFixed(2)} BRL`;
  await dialog.getByText(`Para o pagamento ${sum}`).waitFor();

  // The cashier's session ends while the run is still open. The sum stays on the screen, as the
  // money may have to be handed over anyway.
  await sandbox.delete('accounts/camila/session');
  await comeBack(page);
  await page.getByText('scan first').waitFor();
  await dialog.getByText(`Para o pagamento ${sum}`).waitFor();
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await page.getByRole('dialog', { name: 'Escanear Vários' }).getByRole('button', { name: 'Fechar' }).click();
  await page.getByLabel('Escanear bilhete').waitFor({ state: 'detached' });
  // Both dialogs are closed by now, and still the whole sum is announced once the last answer is
  // in.
  await sandbox.post('answers/release');
  await page.getByText(`Favor pagar o valor de ${sum}`).waitFor();
});

it('tells once which bets were paid when the page was loaded anew before the answers, and sums none of them up', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const paid = (await bets(page)).slice(0, 2);
  await page.goto(PATH);
  const scan = async (bet: Bet) => {
    await page.getByLabel('Escanear bilhete').fill(bet.uuid);
    await page.getByRole('button', { name: 'próximo', exact: true }).click();
    await rowOf(page, bet).waitFor();
  };
  for (const bet of paid) {
    await scan(bet);
  }
  await setPayoutTime(page, sandbox);
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'first', hang: true, times: 2 });
  await page.getByRole('button', { name: 'pagar', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'pagamento', exact: true }).click();
  // Both payouts must have arrived before the reload, or the bets might not be paid at all.
  await expect.poll(() => sandbox.countRequests(PAYOUTS, 'POST')).toBe(2);

  await page.reload();
  // The new page has seen no answer, so it can't say that the till paid them. It names the doubt,
  // offers no payment and prints nothing.
  for (const bet of paid) {
    await scan(bet);
    await inDoubt(page, bet).waitFor();
  }
  expect(await page.getByRole('button', { name: 'pagar', exact: true }).isDisabled()).toBe(true);
  expect(await page.evaluate(() => window.scriptedTerminal!.printed.length)).toBe(0);
  // The doubt was told once. After another reload the row still shows the bet, but no longer that
  // line.
  await page.reload();
  await scan(paid[0]!);
  await rowOf(page, paid[0]!).getByText('Korvano Santa Aurora').waitFor();
  expect(await inDoubt(page, paid[0]!).count()).toBe(0);
});

it('tells at the next scan of a bet that was paid before anybody could say so, and pays it no more', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const [bet] = (await bets(page)) as [Bet];
  // So long the till looks for the bet.
  await changeWaits(page, 60_000, 1000);
  await page.goto(PATH);
  // Doesn't wait for the row, because at the second scan it is there already and would prove
  // nothing.
  const scan = async () => {
    await page.getByLabel('Escanear bilhete').fill(bet.uuid);
    await page.getByRole('button', { name: 'próximo', exact: true }).click();
  };
  await scan();
  await rowOf(page, bet).waitFor();
  await setPayoutTime(page, sandbox);
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'first', cut: 0 });
  // With the details out of reach as well, the till can't find out that the payout was made, so it
  // reports an error instead of the doubt.
  const repair = await breakDown(page, '/op/betslips/details/');
  const pay = page.getByRole('button', { name: 'pagar', exact: true });
  await pay.click();
  await page.getByRole('dialog').getByRole('button', { name: 'pagamento', exact: true }).click();
  await rowOf(page, bet).getByText('erro no pagamento').waitFor();
  await page.getByRole('dialog', { name: 'pagamento' }).getByRole('button', { name: 'OK' }).click();
  // Now the scan can learn what has happened. The bet was paid, so the button stays disabled.
  repair();
  await scan();
  await inDoubt(page, bet).waitFor();
  expect(await pay.isDisabled()).toBe(true);
});

// Each kind of code comes with the function that holds it before the camera; the title uses only
// the name.
it.each([
  ['QR', hold],
  ['BARCODE', holdBarCode],
])('reads one code after the other: %s', async (barcodeType, holdCode) => {
  const { page } = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const [first, second] = (await bets(page)) as [Bet, Bet];
  // Has to be set before the till is opened with `PATH`.
  await changeEdition(page, { terminal: { barcodeType } });
  await giveCamera(page);
  await page.goto(PATH);
  for (const bet of [first, second]) {
    // The second code follows without a touch on the page, so the camera must go on reading after
    // the first.
    await holdCode(page, `#${bet.uuid}`);
    await rowOf(page, bet).waitFor();
  }
});
