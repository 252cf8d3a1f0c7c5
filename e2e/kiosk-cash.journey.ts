/*
 * Plays a customer at a cash machine: notes go in through the scripted terminal, bets and
 * withdrawals take the money out again. What happened is read from two sides, the header's text
 * through `expectMoney` and the operator's bookings, because a header with the right sum wouldn't
 * show by itself how it was booked. A fault or delay is queued at the sandbox before the action
 * that has to meet it. Bookings come latest first, so the expected lists read backwards in time.
 */
import { expect, it } from 'vitest';
import { pick, player } from './betslip';
import { CASH, kiosk, Kiosk, wait } from './kiosk';
import { breakDown } from './page-conditions';

/**
 * Spread into a scripted answer, these fields tie a fault or delay to the PUT requests at this
 * address.
 */
const transactions = { address: `${CASH}/acceptor-transactions/`, method: 'PUT' };
/**
 * The address also serves by itself, to count how often a payout was asked for.
 */
const withdrawal = { address: `${CASH}/terminal-cashout/`, method: 'PUT' };

async function expectMoney({ money }: Kiosk, text: string): Promise<void> {
  // Runs of white space, line breaks among them, become one space, so the expected text fits on
  // one line. The whole text is compared: a check for "0.00 BRL" as a mere part would pass on
  // "10.00 BRL" too.
  await expect.poll(async () => (await money.innerText()).replace(/\s+/g, ' '), wait).toBe(text);
}

it('takes notes, and bets with them until nothing is left', async () => {
  const machine = await kiosk();
  const { page } = machine;
  const place = page.getByRole('button', { name: 'fazer aposta' });
  await page.locator('button.odds:enabled').first().click();
  // Odds are picked but no money is in yet, so the bet can't be placed.
  await expect.poll(() => place.isDisabled()).toBe(true);

  await machine.insert(20);
  await expectMoney(machine, '20.00 BRL saldo no terminal');
  // The header's balance is a button as well, with "20.00 BRL" in its text, so without `exact` the
  // name would fit more than the stake button.
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await place.click();
  await expectMoney(machine, '0.00 BRL saldo no terminal');
  expect(await machine.bookings()).toEqual(['stake 20', 'deposit 20']);
});

it('takes more notes for a bet that costs more than is in the machine', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.locator('button.odds:enabled').first().click();
  await machine.insert(20);
  await expectMoney(machine, '20.00 BRL saldo no terminal');
  // The stake of 50 is more than the 20 in the machine, which leads to the refusal below.
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'definir aposta' }).click();
  const place = page.getByRole('button', { name: 'fazer aposta' });
  await place.click();
  const refusal = page.getByRole('dialog', { name: 'Saldo insuficiente' });
  await refusal.getByRole('button', { name: 'fechar', exact: true }).click();
  // `insert` calls the terminal by script and, unlike a click, wouldn't wait for a dialog to get
  // out of the way.
  await refusal.waitFor({ state: 'detached' });
  await machine.insert(50);
  await expectMoney(machine, '70.00 BRL saldo no terminal');
  // The same betslip is placed again without a new stake, so it has to outlive the refusal: 20 +
  // 50 = 70, and 70 - 50 leaves 20.
  await place.click();
  await expectMoney(machine, '20.00 BRL saldo no terminal');
});

it('leads a player at a machine to no page for deposits either', async () => {
  const { page, matches } = await player({ user: 'marina', edition: 'terminal', size: '1080x1920' });
  await pick(page, matches[0]!);
  // Going through the string gives "3", "0", "0", one key each, for a stake of 300.
  for (const key of '300') {
    await page.locator('virtual-keyboard').getByRole('button', { name: key, exact: true }).click();
  }
  await page.getByRole('button', { name: 'definir aposta' }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  const refusal = page.getByRole('dialog', { name: 'Saldo insuficiente' });
  // The click waits for the dialog, so it is also the check that the refusal appears.
  await refusal.getByRole('button', { name: 'fechar', exact: true }).click();
});

it('shows a note that falls as the network goes, and has it booked once when the network is back', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await machine.insert(10);
  await expectMoney(machine, '10.00 BRL saldo no terminal');
  // Not awaited on purpose: the network has to go while the note is still falling. Its result is
  // collected once the page is offline.
  const falls = page.evaluate(() => window.scriptedTerminal!.insert(50, 500));
  await page.context().setOffline(true);
  expect(await falls).toBe(true);
  // Only the confirmed 10 counts as balance; the 50 stands beside it until the operator has booked
  // it.
  await expectMoney(machine, '10.00 BRL confirmando 50.00 BRL');
  await page.context().setOffline(false);
  await expectMoney(machine, '60.00 BRL saldo no terminal');
  // A note that was sent again and booked twice would show here as a second "deposit 50".
  expect(await machine.bookings()).toEqual(['deposit 50', 'deposit 10']);
});

it.each<[string, object]>([
  ['the connection breaks', { cut: 0 }],
  ['a server between fails', { status: 502 }],
])('books a note once when the answer to it is lost: %s', async (_, fault) => {
  const machine = await kiosk();
  await machine.insert(10);
  await expectMoney(machine, '10.00 BRL saldo no terminal');
  // With `carriedOut: 'first'` the operator books the note before the answer is spoilt. The page
  // can't tell this from a note that was not booked, so asking again must not add a second
  // deposit.
  await machine.sandbox.post('answers', { ...transactions, carriedOut: 'first', ...fault });
  await machine.insert(50);
  await expectMoney(machine, '60.00 BRL saldo no terminal');
  expect(await machine.bookings()).toEqual(['deposit 50', 'deposit 10']);
});

it('books a note once when the page is loaded anew right after it', async () => {
  const machine = await kiosk();
  await machine.insert(50);
  // There is no wait for the balance before the reload, as that would let the booking settle first
  // and leave nothing to test.
  await machine.page.reload();
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  expect(await machine.bookings()).toEqual(['deposit 50']);
});

it('counts two quick notes once against the limit, and blocks the machine when it is reached', async () => {
  const machine = await kiosk();
  const { page } = machine;
  // The late answer leaves the first note unsettled when the second goes in.
  await machine.sandbox.post('answers', { ...transactions, delay: 1000 });
  await machine.insert(200);
  await machine.insert(200);
  await expectMoney(machine, '400.00 BRL saldo no terminal');
  // 200 + 200 = 400 stays below the limit. If a note counted both as pending and as booked, the
  // sum would come to 600 and block the machine too early; the next 100 makes 500 and does block
  // it.
  expect(page.url()).not.toContain('block-terminal');

  await machine.insert(100);
  await page.waitForURL(/block-terminal/);
  // Asks the terminal directly, because `machine.insert` repeats until a note is taken and would
  // time out on a refusal.
  expect(await page.evaluate(() => window.scriptedTerminal!.insert(10))).toBe(false);
});

it('pays out once, however often it is asked for, and with the note that is still on its way', async () => {
  const machine = await kiosk();
  const { page, money, sandbox } = machine;
  await machine.insert(50);
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  // Holds the payout open for a second, so the second click of the double click falls into it.
  await sandbox.post('answers', { ...withdrawal, delay: 1000 });
  // Left running, so that the money is asked for while this note is still on its way.
  const falls = page.evaluate(() => window.scriptedTerminal!.insert(20, 1000));
  await money.dblclick();
  await money.getByText('pagando…').waitFor();
  expect(await falls).toBe(true);
  // One withdrawal of 50 + 20 = 70, booked after both deposits: the payout has waited for the
  // falling note.
  await expect.poll(() => machine.bookings(), wait).toEqual(['withdrawal 70', 'deposit 20', 'deposit 50']);
  await expectMoney(machine, '0.00 BRL saldo no terminal');
  await machine.insert(10);
  await expectMoney(machine, '10.00 BRL saldo no terminal');
  // Counted after one more note has been taken, so a second request from the double click would
  // have had time to show.
  expect(await sandbox.countRequests(withdrawal.address)).toBe(1);
});

it('is empty as soon as the voucher is there, though the operator has told nothing more', async () => {
  const machine = await kiosk();
  const { page, money, sandbox } = machine;
  await machine.insert(50);
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  // The answer is held back until `answers/release` is posted.
  await sandbox.post('answers', { ...withdrawal, hang: true });
  await money.click();
  // The withdrawal must have left the page before the other address is tampered with; after that,
  // only its answer is let through.
  await expect.poll(() => sandbox.countRequests(withdrawal.address), wait).toBe(1);
  await breakDown(page, transactions.address);
  await sandbox.post('answers/release');
  await money.getByText('saldo no terminal').waitFor();
  await expectMoney(machine, '0.00 BRL saldo no terminal');
});

// The last column is what the operator still holds: a refused withdrawal leaves the 50, while one
// that was carried out before its answer got lost leaves nothing.
it.each<[string, object, string]>([
  ['is refused', { status: 400 }, '50.00 BRL'],
  ['has no answer', { carriedOut: 'first', cut: 0 }, '0.00 BRL'],
])('says that a withdrawal has failed, and what the operator has, when it %s', async (_, fault, left) => {
  const machine = await kiosk();
  const { page, money, sandbox } = machine;
  await machine.insert(50);
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  await sandbox.post('answers', { ...withdrawal, ...fault });
  await money.click();
  await page.getByText('Não foi possível retirar o dinheiro. Chame um atendente.').waitFor();
  await expectMoney(machine, `${left} saldo no terminal`);
  await machine.insert(10);
  // The machine goes on taking notes after the failure: 0 + 10 = 10, or 50 + 10 = 60.
  await expectMoney(machine, `${left === '0.00 BRL' ? '10.00' : '60.00'} BRL saldo no terminal`);
});

it('takes no bet while it pays out, and says so when a reload has lost the voucher', async () => {
  const machine = await kiosk();
  const { page, money, sandbox } = machine;
  await page.locator('button.odds:enabled').first().click();
  await machine.insert(50);
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  // `disabled: false` is part of the locator, so a button that becomes disabled no longer matches
  // and counts as detached below.
  const place = page.getByRole('button', { name: 'fazer aposta', disabled: false });
  await place.waitFor();
  // The operator books the withdrawal at once but its answer hangs, so the page is still paying
  // out when the bookings are already complete.
  await sandbox.post('answers', { ...withdrawal, carriedOut: 'first', hang: true });
  await money.click();
  await place.waitFor({ state: 'detached' });
  await expect.poll(() => machine.bookings(), wait).toEqual(['withdrawal 50', 'deposit 50']);
  expect(await place.count()).toBe(0);

  // The reload drops the hanging answer and the voucher in it. What remains is the notice and the
  // operator's balance of 0.
  await page.reload();
  await page.getByText('Não foi possível retirar o dinheiro. Chame um atendente.').waitFor();
  await expectMoney(machine, '0.00 BRL saldo no terminal');
});

it('leaves no game open that could stake the money while it is paid out', async () => {
  const machine = await kiosk('/br/esportes-virtuais/corrida-de-cães/--/310002/');
  const { page, money } = machine;
  await machine.insert(50);
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  const game = page.frameLocator('#master-iframe');
  const play = game.getByRole('button', { name: 'Apostar' });
  // Measured before the payout starts, because the game may be gone afterwards. The mouse then
  // clicks the bare spot, 10 pixels in from the corner, without waiting for a button there.
  const { x, y } = (await play.boundingBox())!;
  await money.click();
  await money.getByText('pagando…').waitFor();
  await page.mouse.click(x + 10, y + 10);
  await expectMoney(machine, '0.00 BRL saldo no terminal');
  // This is what the voucher names, too.
  expect(await machine.bookings()).toEqual(['withdrawal 50', 'deposit 50']);
  // This click does wait for the button, so the game has to come back, now without money to play
  // for.
  await play.click();
  await game.getByText('Saldo insuficiente.').waitFor();
});

// Without `carriedOut`, the withdrawal is carried out on release and leaves 0.00, so the game
// refuses the stake. With "never", the 50.00 stays and the game can be played.
it.each([
  ['has paid it out', undefined, '0.00', 'Saldo insuficiente.'],
  ['can pay it out no more', 'never', '50.00', 'Não foi desta vez.'],
] as const)('opens no game after a reload until the operator %s', async (_, carriedOut, left, outcome) => {
  const machine = await kiosk('/br/esportes-virtuais/corrida-de-cães/--/310002/');
  const { page, money, sandbox } = machine;
  await machine.insert(50);
  await expectMoney(machine, '50.00 BRL saldo no terminal');
  await sandbox.post('answers', { ...withdrawal, carriedOut, hang: true });
  await money.click();
  await expect.poll(() => sandbox.countRequests(withdrawal.address), wait).toBe(1);

  // Installed before the reload, so that the timers of the new page run on a clock that the test
  // can move.
  await page.clock.install();
  await page.reload();
  await expectMoney(machine, '50.00 BRL pagando…');
  await page.getByText('O saldo do terminal está sendo pago.').waitFor();
  expect(await page.locator('#master-iframe').count()).toBe(0);
  // The paid case gets its answer released; the other gets none, and 30 seconds pass on the page's
  // clock instead.
  await (carriedOut ? page.clock.fastForward(30_000) : sandbox.post('answers/release'));
  await expectMoney(machine, `${left} BRL saldo no terminal`);
  const game = page.frameLocator('#master-iframe');
  await game.getByRole('button', { name: 'Apostar' }).click();
  await game.getByText(outcome).waitFor();
  const notice = page.getByText('Não foi possível retirar o dinheiro. Chame um atendente.');
  // The notice belongs to the paid case, whose voucher went with the reload. Where nothing was
  // paid out, nothing is missing.
  expect(await notice.count()).toBe(carriedOut ? 0 : 1);
});
