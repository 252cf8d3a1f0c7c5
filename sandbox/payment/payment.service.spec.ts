/*
 * Checks the payment service over HTTP against a running sandbox. Each test starts its own sandbox
 * and logs marina in, so bookings and cancellations don't carry over from one test to the next.
 * Time passes through a control request that moves the clock by seconds, so no test waits for
 * real.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

const payment = '/op/payment/';
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  sandbox = await startSandbox({ port: 0 });
  browser = new Browser(sandbox.address);
  await browser.json('/op/user/user/info/');
  await browser.control('POST', 'session', { login: 'marina' });
});

afterEach(() => sandbox.stop());

interface Page {
  readonly count: number;
  readonly results: readonly { readonly id: number; readonly status: number; readonly restricted: boolean }[];
}

const waiting = () => browser.json<Page>(`${payment}rest/userwithdrawals/`);
const cancel = async (id: number) => (await browser.post(`${payment}rest/userwithdrawals/cancel/${id}/`)).status;
const pass = (minutes: number) => browser.control('POST', 'time', { seconds: 60 * minutes });

it('pays a withdrawal out after an hour, and gives its money back once until then', async () => {
  const [latest, oldest] = (await waiting()).results;
  expect([await cancel(latest!.id), await cancel(latest!.id)]).toEqual([200, 400]);
  const bookings = await browser.json('/sandbox/accounts/marina/bookings');
  // The balance of 400 is the cancelled 150 on top of 250, the largest sum that the table below
  // can withdraw. The second, refused cancel leaves no booking.
  expect(bookings).toMatchObject([{ kind: 'withdrawal', amount: -150, balance: 400 }]);
  await pass(40);
  expect((await waiting()).results).toMatchObject([{ id: oldest!.id, restricted: true }]);
  expect(await cancel(oldest!.id)).toBe(400);
  await pass(20);
  expect(await waiting()).toMatchObject({ count: 0 });
  // The lengths of arrays must match too, so the page holds ten of the 27: two checked by status,
  // eight with any content.
  expect(await browser.json(`${payment}rest/usertransactions/`)).toMatchObject({
    count: 27,
    results: [{ status: 3 }, { status: 2 }, ...Array.from({ length: 8 }, () => ({}))],
  });
});

it.each([
  ['deposit', '0.5', 400],
  ['deposit', '10.001', 400],
  ['deposit', 'NaN', 400],
  ['withdrawal', '250.01', 400],
  ['withdrawal', '250', 200],
])('answers a %s of %s with %i', async (kind, amount, status) => {
  expect((await browser.post(`${payment}elements/${kind}/`, { amount, way: '11' })).status).toBe(status);
});
