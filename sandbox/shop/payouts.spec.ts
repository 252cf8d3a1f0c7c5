/*
 * Checks over HTTP that a bet of the shop is paid once, that the daily report counts the money,
 * and that a player's own bet is not paid at a till. Each test starts and stops a sandbox of its
 * own with the same seed and clock, so no payment of one test reaches another. The logins go
 * through the session control.
 */
import type { MyBet } from '@modules/shared/models/my-bet';
import { Sandbox, startSandbox } from '../start-sandbox';
import { API_HEADERS, Browser } from '../testing/browser';

let sandbox: Sandbox;

// Port 0 lets the system pick a free port. Date.UTC counts months from 0, so 2 is March, and the
// payments fall into the period that the report is asked for.
beforeEach(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterEach(() => sandbox.stop());

async function signIn(login: string): Promise<Browser> {
  const browser = new Browser(sandbox.address, API_HEADERS);
  await browser.control('POST', 'session', { login });
  return browser;
}

const pay = (cashier: Browser, uuid: string, type = 'merchant') =>
  cashier.ask(`/op/betslips/cashout/${uuid}`, {
    method: 'POST',
    body: JSON.stringify({ printer_width: 576, cashout_type: type }),
  });

it("pays what a shop's bet has won once, at any of its tills, and reports the money", async () => {
  const [camila, joaquim, marina] = await Promise.all(['camila', 'joaquim', 'marina'].map(signIn));
  const { data } = await camila!.json<{ data: MyBet[] }>('/op/betslips/paginated/?limit=50');
  // Both bets are picked before anything is paid, so won still holds the unpaid record, whose
  // payout the later answers must repeat.
  const [won, returned] = ['won', 'return'].map((label) => data.find(({ status }) => status.label === label)!);
  // The player tries before any cashier does, so the bet can't be turned down here for being paid
  // already.
  expect((await pay(marina!, won!.uuid)).ok).toBe(false);
  expect(await (await pay(joaquim!, won!.uuid)).json()).toMatchObject({
    status: { label: 'paid' },
    payout: won!.payout,
    isCashoutAvailable: false,
    merchantData: { payoutInfo: { location: 'Korvano Santa Aurora' } },
  });
  // Another cashier asks this time, which shows that the payment is remembered with the bet and
  // not with the till.
  expect((await pay(camila!, won!.uuid)).status).toBe(400);
  await pay(camila!, returned!.uuid);
  const period = 'date_from=2027-03-06T00:00:00Z&date_to=2027-03-06T23:59:59Z';
  const report = `/op/classic/_api/v1/betslip/locations-cashier/daily-report/?${period}`;
  // One transaction in the cash out proves that the two refused attempts left no trace. The
  // returned stake appears as a negative amount under the returns instead.
  expect(await camila!.json(report)).toMatchObject({
    summary: {
      returns: { total: { amount: '-15.00', transactionsCount: 1 } },
      cashOut: { merchants: { amount: won!.payout.net.toFixed(2), transactionsCount: 1 } },
    },
  });
  expect((await marina!.ask(report)).status).toBe(403);
});

it('pays no bet of a player who has the win already', async () => {
  const [camila, marina] = await Promise.all(['camila', 'marina'].map(signIn));
  const { data } = await marina!.json<{ data: MyBet[] }>('/op/betslips/paginated/?limit=50&status=won');
  // The flag in the record and the refusal of the route are separate matters, so both are checked.
  expect(data[0]!.isCashoutAvailable).toBe(false);
  expect((await pay(camila!, data[0]!.uuid)).status).toBe(400);
});
