/*
 * Checks when a shared machine forgets its customer and when it must not. Picks, stakes, tickets
 * and open dialogs have to go once the money is taken, a user signs out, another cashier signs in
 * or nobody has touched the page for some time; they have to stay through a reload, an ended
 * session or a balance that was staked. Journeys on a `kiosk` work with inserted money and its
 * list of bookings, those with a `player` work with accounts. An empty betslip is known by the
 * text `EMPTY`, so a journey first makes sure that there was something to lose.
 */
import type { Route } from 'playwright-core';
import { expect, it } from 'vitest';
import { pick as chooseOdds, player } from './betslip';
import { comeBackUntil } from './come-back';
import { bet, kiosk, type Kiosk, wait } from './kiosk';
import { readCodes } from './printed-codes';
import { signInByPassword } from './sign-in-dialog';

const MINUTE = 60_000;
const EMPTY = 'Seu boletim de apostas está vazio.';

const picks = ({ page }: Kiosk) => page.locator('.betslip bet-row');
/**
 * `match` counts from 0 among the rows that have an enabled odds button at the moment of the
 * press, so a closed match shifts the numbers of those below it.
 */
const pick = ({ page }: Kiosk, match: number) =>
  page.locator('match-row:has(button.odds:enabled)').nth(match).locator('button.odds:enabled').first().click();

it('leaves the next customer nothing of one who has taken their money', async () => {
  const machine = await kiosk();
  const { page, money, insert } = machine;
  await pick(machine, 0);
  await pick(machine, 1);
  await insert(50);
  await expect.poll(() => money.innerText(), wait).toContain('50.00');
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await money.click();
  await page.getByText(EMPTY).waitFor(wait);

  await insert(100);
  await expect.poll(() => money.innerText(), wait).toContain('100.00');
  await pick(machine, 2);
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  // The first customer chose 50.00. The next one has inserted 100 and sets no stake, so a booking
  // of 10 shows that the earlier choice is gone.
  await expect.poll(() => machine.bookings(), wait).toContain('stake 10');
});

it("doesn't leave the next customer the bet whose coupon one has scanned before they took their money", async () => {
  const machine = await kiosk();
  const { page, money, insert } = machine;
  await pick(machine, 0);
  await bet(machine);
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
  await insert(50);
  await expect.poll(() => money.innerText(), wait).toContain('50.00');

  await page.getByRole('button', { name: 'ler código' }).click();
  await page.getByLabel('código do bilhete').waitFor();
  const printed = await page.evaluate(() => window.scriptedTerminal!.printed);
  // The code is read off what the machine has printed, the last one found being the coupon's, and
  // is handed to the scripted scanner as if the customer held the slip to it.
  await page.evaluate((code) => window.scriptedTerminal!.scan(code), (await readCodes(page, printed)).at(-1)!);
  const scannedBet = page.locator('my-bets-details');
  // The bet has to stand open, with its button for payment, before the money is taken. Otherwise
  // its absence afterwards would mean nothing.
  await scannedBet.getByRole('button', { name: /^pagar/i }).waitFor();
  await money.click();
  await scannedBet.waitFor({ state: 'detached', ...wait });
  await expect.poll(() => machine.bookings(), wait).toContain('withdrawal 50');
});

it('leaves nothing of one who has gone without a word', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.clock.install();
  await pick(machine, 0);
  // Three minutes pass in two halves with touches between them, and both picks stay. One more
  // minute makes 2.5 since the last touch, and they go. So the time allowed lies between 1.5 and
  // 2.5 minutes and starts again with a touch.
  await page.clock.runFor(1.5 * MINUTE);
  await pick(machine, 1);
  await page.getByRole('button', { name: 'Buscar' }).click();
  await page.clock.runFor(1.5 * MINUTE);
  expect(await picks(machine).count()).toBe(2);
  await page.clock.runFor(MINUTE);
  await page.getByText(EMPTY).waitFor();
  await page.getByRole('dialog', { name: 'Busca' }).waitFor({ state: 'detached' });

  // Nor the ticket of a bet that has taken all the money.
  await pick(machine, 0);
  await bet(machine);
  const ticket = page.getByRole('dialog', { name: 'Sua aposta foi realizada.' });
  await ticket.waitFor();
  await page.clock.runFor(3 * MINUTE);
  await ticket.waitFor({ state: 'detached' });

  // The page is loaded anew, and the time is up before it stands again.
  await pick(machine, 0);
  const address = page.url();
  await page.goto('about:blank');
  // No timer of the app is alive on the blank page, so the three minutes can be noticed only when
  // the app starts again and finds the old picks.
  await page.clock.fastForward(3 * MINUTE);
  await page.goto(address);
  await page.getByText(EMPTY).waitFor();
});

it('is still there for one who looks at the statistics, where only the first touch is heard', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.clock.install();
  await pick(machine, 0);
  // Moves within the running app; a load would start the page and its timers anew.
  await page.evaluate("ngRouterNavigateByUrl('/br/estatísticas')");
  const statistics = page.frameLocator('iframe[title="Estatísticas"]').getByText('Vila Ipê');
  // Six touches, a minute apart, outlast the time allowed. They fall inside an iframe, whose
  // clicks don't reach the document around it, so the app can't count on hearing them as it does
  // its own.
  for (let minute = 0; minute < 6; minute++) {
    await statistics.click();
    await page.clock.runFor(MINUTE);
  }
  await page.evaluate("ngRouterNavigateByUrl('/br/ao vivo')");
  await picks(machine).waitFor();
  // Back on a page of the app, four minutes without a touch empty the betslip as usual: the
  // patience shown to the statistics must not last.
  await page.clock.runFor(4 * MINUTE);
  await page.getByText(EMPTY).waitFor();
});

it('leaves nothing of a player who has signed out', async () => {
  const { page, matches } = await player({ user: 'marina', edition: 'terminal', size: '1080x1920' });
  await chooseOdds(page, matches[0]!);
  await page.locator('.betslip bet-row').waitFor();
  await page.getByRole('button', { name: 'sair' }).click();
  await page.getByText(EMPTY).waitFor(wait);
});

it('leaves the next cashier of a till nothing, and finds the picks again for one whose session has ended', async () => {
  const { page, sandbox, matches } = await player({ user: 'camila', edition: 'terminal', size: '1080x1920' });
  const till = '/br/ao vivo?machine=sellpoint-1';
  const rows = page.locator('.betslip bet-row');
  const logIn = page.getByRole('button', { name: 'log in', exact: true });
  const logOut = page.getByRole('button', { name: 'sair' });
  // Waits for the sign-out button, so that the steps after it run in the new session and not while
  // it is still being opened.
  const enter = async (cashier: string) => {
    await logIn.click();
    await signInByPassword(page, cashier);
    await logOut.waitFor();
  };
  await page.goto(till);
  await chooseOdds(page, matches[0]!);
  // The pick outlives a reload, so it is the sign-out below that removes it.
  await page.reload();
  await rows.waitFor();
  await logOut.click();
  await logIn.waitFor();
  await page.getByText(EMPTY).waitFor(wait);

  // Who chooses before they sign in keeps that.
  await chooseOdds(page, matches[1]!);
  await enter('camila');
  await rows.waitFor();
  await page.goto('about:blank');
  // The session ends while the app isn't open. On its return it finds nobody signed in, yet the
  // picks stay, also when the same cashier signs in again.
  await sandbox.delete('accounts/camila/session');
  await page.goto(till);
  await logIn.waitFor();
  await rows.waitFor();
  await enter('camila');
  await rows.waitFor();

  await sandbox.delete('accounts/camila/session');
  await comeBackUntil(page, () => logIn.isVisible());
  await rows.waitFor();
  // Picks left by an ended session stay on the page until it is known who comes next. Camila would
  // find them again; Joaquim must not.
  await enter('joaquim');
  await page.getByText(EMPTY).waitFor(wait);

  // Nor when the session ends by itself just before the sign-out, whose code is late.
  await chooseOdds(page, matches[0]!);
  // The handler passes the request on to the promise and doesn't answer it, so the sign-out hangs
  // until `continue` is called below. A promise resolves once: a second request of this kind would
  // stay held.
  const lateCode = new Promise<Route>((resolve) => void page.route(/auto-logout/, resolve));
  await logOut.click();
  await sandbox.delete('accounts/joaquim/session');
  await comeBackUntil(page, () => logIn.isVisible());
  // With the code still held back, the page only knows that the session has ended, and that keeps
  // the picks. Once the code arrives, the sign-out that was asked for has to empty the betslip
  // after all.
  await rows.waitFor();
  await (await lateCode).continue();
  await page.getByText(EMPTY).waitFor(wait);
});

it('is still there for one who chooses first and pays then, and who has staked it all', async () => {
  const machine = await kiosk();
  const { page, money, insert } = machine;
  await pick(machine, 0);
  await insert(20);
  await expect.poll(() => money.innerText(), wait).toContain('20.00');
  await picks(machine).waitFor();
  await page.getByRole('button', { name: 'configurações', exact: true }).click();
  await page.getByText('aceitar quaisquer mudanças nas odds').click();
  await page.getByRole('button', { name: 'salvar' }).click();
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  // The balance falls to zero through a bet and not through a withdrawal, so the customer counts
  // as present.
  await expect.poll(() => money.innerText(), wait).toMatch(/^0.00/);

  await insert(50);
  // The setting made before the bet still shows after more money has come in. Had the empty
  // balance been taken for a departure, it would be back at its default.
  await page.getByRole('button', { name: 'configurações aceitar todas' }).waitFor();
});
