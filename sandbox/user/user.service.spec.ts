/*
 * Tests the user service over HTTP, with a fresh sandbox and a fresh browser for each test. They
 * cover signing in and its refusals, the life of a session, the user information and the checks
 * that come before every route. Where a test needs a special state, it orders it through the
 * browser's control requests and then looks at the result as a page would.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { API_HEADERS, Browser } from '../testing/browser';

const user = '/op/user/user';
const balance = '/op/wallet/api/user/get-balance/?product_type=sportsbook&page_refreshed=true';
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  // Keeps expected warnings out of the test output.
  vi.spyOn(console, 'warn').mockReturnValue();
  sandbox = await startSandbox({ port: 0 });
  browser = new Browser(sandbox.address);
  // Fetches the anti-forgery token first, as posts without it are refused.
  await browser.json(`${user}/info/`);
});

afterEach(() => sandbox.stop());

/**
 * The default is read at each call, so it follows a test that puts another browser into the
 * variable.
 */
const status = async (of = browser): Promise<unknown> => (await of.json(`${user}/check-session/`))['status'];
const info = (): Promise<Readonly<Record<string, unknown>>> => browser.json(`${user}/info/`);

interface Attempt {
  readonly login?: string;
  readonly password?: string;
}

/**
 * Sends the complete form that the login route demands, so a test names only what differs from a
 * good sign-in by marina.
 */
async function signIn({ login = 'marina', password = 'sandbox-1' }: Attempt = {}) {
  const body = new FormData();
  Object.entries({ login, password, fingerprint: '' }).forEach(([name, value]) => body.append(name, value));
  const response = await browser.ask(`${user}/login/?product_type=sportsbook`, { method: 'POST', body });
  return { status: response.status, answer: (await response.json()) as Readonly<Record<string, unknown>> };
}

describe('signing in', () => {
  it.each(['rafael', 'rafael@example.test'])('works with %s', async (login) => {
    expect(await signIn({ login })).toEqual({ status: 200, answer: { status: 'success', user: 'rafael' } });
    expect(await info()).toMatchObject({ status: 'logged', login: 'rafael', first_name: 'Rafael' });
    expect(await browser.json(balance)).toMatchObject({ balance: 250, bonus_balance: '50.00', currency: 'BRL' });
    // A session belongs to one browser's cookie; a second browser remains a stranger.
    expect(await status(new Browser(sandbox.address))).toBe('not_logged');
  });

  it('begins a new session and a new channel each time', async () => {
    await signIn();
    // This id is the one that pages can read and that names the user's channel. The second sign-in
    // replaces the session, so the id must change.
    const first = (await info())['session'];
    await signIn();
    const { session: second } = await info();
    expect(second).not.toBe(first);
    // The cookie must hold another value than the readable id, or a page could learn the cookie
    // from it.
    expect(browser.cookies.get('sessionid')).not.toBe(second);
  });

  it('brings back what the user has chosen for changed odds, in any browser', async () => {
    const record = '/op/system/clients/me/';
    await signIn();
    await browser.json(record, {
      method: 'PUT',
      headers: API_HEADERS,
      body: JSON.stringify({ oddsBetslipBehavior: 'accept_any' }),
    });
    // A new browser has no cookies of the old one, so the choice can only come back from the
    // account.
    browser = new Browser(sandbox.address);
    await browser.json(`${user}/info/`);
    await signIn();
    expect(await browser.json(record)).toEqual({ isTest: false, oddsBetslipBehavior: 'accept_any' });
  });

  // The wrong passwords are sent one after the other, because the warning depends on their order:
  // the count goes 1, 2 and then back to 0.
  it('is refused with a wrong password, with a warning every third time', async () => {
    const attempts = [];
    for (const password of ['a', 'b', 'c']) {
      attempts.push(await signIn({ password }));
    }
    const error = { error_message: expect.stringContaining('senha') as string };
    const warning = {
      ...error,
      status: 'login_failed_warning',
      interface_attention_body: expect.any(String) as string,
    };
    expect(attempts.map(({ answer }) => answer)).toEqual([error, error, warning]);
    expect(attempts[0]?.status).toBe(406);
    // A login that doesn't exist is answered just like a first wrong password.
    expect(await signIn({ login: 'nobody' })).toEqual({ status: 406, answer: error });
  });

  it('is refused to a blocked account, even with the right password', async () => {
    expect(await signIn({ login: 'tiago' })).toMatchObject({
      status: 406,
      answer: { error_message: expect.stringContaining('bloqueada') as string },
    });
    expect(await status()).toBe('not_logged');
  });

  // Each row breaks one of the three demands: a URL-encoded body instead of a multipart one, no
  // fingerprint, no product type. All of them end before any account is looked up, hence 400 and
  // not 406.
  it.each([
    ['a plain form', new URLSearchParams({ login: 'marina', fingerprint: '' }), 'product_type=sportsbook'],
    ['a form without fingerprint', formWith('login'), 'product_type=sportsbook'],
    ['an address without product', formWith('fingerprint'), ''],
  ])('is refused with %s', async (_, body, query) => {
    const response = await browser.ask(`${user}/login/?${query}`, { method: 'POST', body });
    expect(response.status).toBe(400);
    expect(await response.json()).toHaveProperty('detail');
  });

  it('asks once for the further step that a test has ordered', async () => {
    const step = { status: 'ask_for_email_token', channel: 2 };
    // Gives only a few figures; the rest, such as the currency and the verification expected
    // below, comes from defaults.
    await browser.control('PUT', 'accounts/lia', {
      signIn: step,
      info: { first_name: 'Lia' },
      balance: { balance: 7 },
    });

    // The first sign-in uses up the ordered step and opens no session. The second one needs no
    // code, since nothing is left to ask.
    expect((await signIn({ login: 'lia' })).answer).toEqual({ ...step, user: 'lia' });
    expect(await status()).toBe('not_logged');
    expect((await signIn({ login: 'lia' })).answer).toEqual({ status: 'success', user: 'lia' });
    expect(await info()).toMatchObject({ first_name: 'Lia', verified: true });
    expect(await browser.json(balance)).toMatchObject({ balance: 7, currency: 'BRL' });
  });
});

describe('a session', () => {
  it('ends by signing out, by its browser and by the operator', async () => {
    // The three ways run in turn within one test, each after a sign-in of its own, so that none
    // can profit from the one before.
    for (const end of [
      () => browser.post(`${user}/logout/`),
      () => browser.control('DELETE', 'session'),
      () => browser.control('DELETE', 'accounts/marina/session'),
    ]) {
      await signIn();
      expect(await status()).toBe('logged');
      await end();
      expect(await status()).toBe('not_logged');
    }
    // Nobody is signed in any more at this point, and signing out still succeeds.
    expect((await browser.post(`${user}/logout/`)).status).toBe(200);
  });

  it('may say things of its own until the user answers them', async () => {
    // Opens a session whose own information differs from the account's.
    await browser.control('POST', 'session', { info: { accept_new_terms: true, blocked_reason: 'x' } });
    const waiting = async (): Promise<unknown> => (await info())['accept_new_terms'];
    const answer = async (accepted: string): Promise<unknown> =>
      (await browser.post(`${user}/accept_terms/`, { accept_new_terms: accepted })).json();

    // A refusal changes nothing, so the session still asks.
    expect(await answer('false')).not.toEqual({ status: 'success' });
    expect(await waiting()).toBe(true);
    expect(await answer('true')).toEqual({ status: 'success' });
    // The accepted field now comes from the account, while the other one that the session says for
    // itself must survive.
    expect(await info()).toMatchObject({ accept_new_terms: false, blocked_reason: 'x' });
  });
});

it('gives the same anti-forgery token in the page and in the user information, and slider data when asked', async () => {
  const guest = { status: 'not_logged', country_ip: 'BR', csrf_token: browser.csrfToken };
  // Compares the whole answer, so a slider field that slipped in would fail here.
  expect(await info()).toEqual(guest);
  expect(await browser.json(`${user}/info/?slider_info=1&with_deposits=True`)).toEqual({
    ...guest,
    roles: [],
    used_bonuses: [],
    total_deposit_number: 0,
  });
});

// The last column tells whether to sign in first. The stranger passes the checks of the headers
// and fails for want of a session; the others have a session and fail by one changed header.
it.each([
  ['a stranger', 403, {}, false],
  ['a forged request', 403, { 'x-csrftoken': 'guessed' }, true],
  ['an unnamed device', 400, { device: '' }, true],
  ['another language', 400, { 'x-translation-lang': 'en' }, true],
])('refuses %s with %i', async (_, code, headers, isSignedIn) => {
  if (isSignedIn) {
    await signIn();
  }
  // The headers given here replace those that the browser would send by itself.
  const response = await browser.ask(`${user}/accept_terms/`, { method: 'POST', headers });

  expect(response.status).toBe(code);
  expect(await response.json()).toEqual({ detail: expect.any(String) as string });
});

// Even a guest may ask for the information, so it is the missing device name alone that leads to
// the refusal.
it('tells nothing to an unnamed device', async () => {
  expect((await browser.ask(`${user}/info/`, { headers: { device: '' } })).status).toBe(400);
});

it('shows a balance only to its owner', async () => {
  // Nobody has signed in here, so the wallet has no owner to answer.
  expect((await browser.ask(balance)).status).toBe(403);
});

/**
 * Fills one field and leaves out the others, which makes the form incomplete in a known way.
 */
function formWith(field: string): FormData {
  const form = new FormData();
  form.append(field, 'marina');
  return form;
}
