/*
 * Tests limits and breaks through HTTP requests to a running sandbox. Each test gets a new sandbox
 * whose clock starts at the same Wednesday noon, so sums and dates can be written out in full.
 * Tests sign in and move the clock through the browser's control calls, then compare what the
 * limits route answers before and after. The expected numbers rest on the state helena and otavio
 * start with.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

const limits = '/op/wallet/api/user/set-limit/';
const deposit = '/op/payment/elements/deposit/';
const breaks = '/op/user/user/time_block/';
/** A Wednesday. */
const now = Date.UTC(2026, 4, 13, 12);
/**
 * In seconds, as the time control takes them.
 */
const hour = 3600;
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  // Port 0 lets the system pick a free one.
  sandbox = await startSandbox({ port: 0, now });
  browser = new Browser(sandbox.address);
  await browser.json('/op/user/user/info/');
});

afterEach(() => sandbox.stop());

const signIn = (login: string) => browser.control('POST', 'session', { login });
const wait = (hours: number) => browser.control('POST', 'time', { seconds: hours * hour });
/**
 * Gives undefined for a success and the answer's body for a refusal, so a test can expect either
 * in one line.
 */
const refusal = async (response: Promise<Response>) => {
  const { ok, ...answer } = await response.then(async (it) => ({ ok: it.ok, ...((await it.json()) as object) }));
  return ok ? undefined : answer;
};

interface Limit {
  readonly type: string;
  readonly period: string;
}

/**
 * Kind and period are taken out of the answer, so toEqual also proves that no future value is
 * there when none is expected.
 */
async function limit(name: string): Promise<unknown> {
  const { limits: all } = await browser.json<{ limits: Limit[] }>(limits);
  const found = all.find(({ type, period }) => `${type}_${period}` === name);
  return found && Object.fromEntries(Object.entries(found).filter(([field]) => !['type', 'period'].includes(field)));
}

it('holds a stricter limit at once and any other a day later, unless it is taken back; what is known changes nothing', async () => {
  await signIn('helena');
  expect(await limit('deposit_W')).toEqual({
    value: '800.00',
    sum: '214.00',
    future_value: '1000.00',
    future_valid_from: '2026-05-14 08:00:00',
  });
  // The day's 400 is above 300 and has to wait. The week's 1000 is already on its way and keeps
  // its old date. Both limits on losses hold at once.
  await browser.post(limits, { deposit_D: '400', deposit_W: '1000.00', lost_D: '50', lost_M: '900' });
  expect([await limit('deposit_D'), await limit('lost_D'), await limit('lost_M')]).toEqual([
    { value: '300.00', sum: '64.00', future_value: '400.00', future_valid_from: '2026-05-14 12:00:00' },
    { value: '50.00', sum: '15.00' },
    { value: '900.00', sum: '0.00' },
  ]);
  // Thursday, 11:00: past 08:00, so the week's 1000 holds, but an hour too early for the day's
  // 400.
  await wait(23);
  expect([await limit('deposit_D'), await limit('deposit_W')]).toMatchObject([
    // Another day has begun.
    { value: '300.00', sum: '0.00' },
    { value: '1000.00', sum: '214.00' },
  ]);
  // The 950 would have to wait a day. Sending the held 900 again takes it back, so on Friday at
  // noon, 25 hours later, 900 still stands.
  await browser.post(limits, { lost_M: '950' });
  await browser.post(limits, { lost_M: '900' });
  await wait(25);
  expect([await limit('deposit_D'), await limit('lost_M')]).toEqual([
    { value: '400.00', sum: '0.00' },
    { value: '900.00', sum: '0.00' },
  ]);
});

it('refuses what is no amount, and a longer period with less than a shorter one, and then changes nothing', async () => {
  await signIn('helena');
  // The day's 100 is fine, but 500 a month is less than the week's 800, and than the 1000 to come.
  expect(await refusal(browser.post(limits, { deposit_D: '100', deposit_M: '500' }))).toMatchObject({
    error: [expect.any(String)],
    errors: { deposit_M: ['Menor que o limite semanal.'] },
  });
  expect(await refusal(browser.post(limits, { deposit_D: '100', lost_D: 'dez' }))).toMatchObject({
    errors: { lost_D: [expect.any(String)] },
  });
  // The 100 was in both refused forms, and neither has stored it.
  expect(await limit('deposit_D')).toEqual({ value: '300.00', sum: '64.00' });
});

it('knows one limit a kind of a plain account, each with its period', async () => {
  await signIn('otavio');
  const form = new URLSearchParams({
    wager_limit_period: 'W',
    wager_limit: '300',
    lost_limit_period: 'D',
    lost_limit: '',
  });
  // The same name twice: first the mark, then the minutes.
  form.append('game_session_time_limit', 'on');
  form.append('game_session_time_limit', '90');
  expect((await browser.ask(limits, { method: 'POST', body: form })).status).toBe(200);
  // The empty limit on losses means none, which is less strict, so 250 stays for now and "0.00"
  // waits. The limit on deposits wasn't in the form and is unchanged. The week runs from Monday
  // the 11th to Monday the 18th.
  expect(await browser.json(limits)).toMatchObject({
    wager_limit: '300.00',
    wager_limit_period: 'W',
    wager_sum: '120.00',
    wager_limit_current_period_start: '2026-05-11 00:00:00',
    wager_sum_reset_date: '2026-05-18 00:00:00',
    lost_limit: '250.00',
    lost_limit_future: '0.00',
    deposit_limit: '400.00',
    game_session_time_limit: '90',
    game_session_used: '45',
  });
});

it('takes no deposit above what is left of a limit', async () => {
  await signIn('helena');
  const pay = (amount: string) => refusal(browser.post(deposit, { amount, way: '11' }));
  // 300 less the 64 already paid in leaves 236, so 237 is one too many.
  expect(await pay('237')).toEqual({ error_message: expect.stringContaining('236.00') as string });
  expect(await pay('200')).toBeUndefined();
  expect(await limit('deposit_D')).toEqual({ value: '300.00', sum: '264.00' });
  // After the 200 only 36 are left. Twelve hours later it is midnight, the day's sum starts again
  // at zero, and the same 40 passes.
  expect(await pay('40')).toBeDefined();
  await wait(12);
  expect(await pay('40')).toBeUndefined();
});

it('ends every session with a break, and lets nobody in before it is over', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const attempt = () => {
    const body = new FormData();
    Object.entries({ login: 'helena', password: 'sandbox-1', fingerprint: '' }).forEach((pair) => body.append(...pair));
    return refusal(browser.ask('/op/user/user/login/?product_type=sportsbook', { method: 'POST', body }));
  };
  await signIn('helena');
  expect(await refusal(browser.post(breaks, { time: '77', product_type: 'sportsbook' }))).toBeDefined();
  // 1440 minutes are a day, which gives the end in the message below: the 14th at 12:00. 77 is no
  // length on offer.
  expect(await refusal(browser.post(breaks, { time: '1440', product_type: 'sportsbook' }))).toBeUndefined();
  expect((await browser.ask(limits)).status).toBe(403);
  expect(await attempt()).toEqual({ error_message: 'Sua conta está em pausa até 14/05/2026, 12:00 (GMT).' });
  await wait(25);
  expect(await attempt()).toBeUndefined();
});
