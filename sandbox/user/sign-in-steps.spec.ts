/*
 * Runs the steps between a right password and a finished sign-in against a real sandbox, started
 * anew for each test. The helpers sign in, post forms and ask who is there, by default all with
 * the same browser, because a waiting sign-in belongs to the browser that began it. Further tests
 * cover the new password and the consent, which are asked of users who are signed in already.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

const api = '/op/user';
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  sandbox = await startSandbox({ port: 0 });
  browser = await newBrowser();
});

afterEach(() => sandbox.stop());

/**
 * The first request fetches the user information, which carries the anti-forgery token that later
 * posts need.
 */
async function newBrowser(): Promise<Browser> {
  const one = new Browser(sandbox.address);
  await one.json(`${api}/user/info/`);
  return one;
}

/**
 * The empty fingerprint is sent on purpose: the login route refuses a form without that field, but
 * takes an empty one.
 */
async function signIn(login: string, password = 'sandbox-1'): Promise<unknown> {
  const body = new FormData();
  Object.entries({ login, password, fingerprint: '' }).forEach(([name, value]) => body.append(name, value));
  return (await browser.ask(`${api}/user/login/?product_type=sportsbook`, { method: 'POST', body })).json();
}

/**
 * Gives status and answer together, and takes another browser for the cases where the sender
 * matters.
 */
async function send(path: string, values: Readonly<Record<string, string>> = {}, from = browser) {
  const response = await from.post(`${api}/${path}`, values);
  return { status: response.status, answer: (await response.json()) as unknown };
}

/**
 * The information of a guest has no login, so undefined means that nobody is signed in.
 */
const who = async (): Promise<unknown> => (await browser.json(`${api}/user/info/`))['login'];

it('takes the code only in the browser that has told the password, and only once', async () => {
  expect(await signIn('valentina')).toMatchObject({ status: 'ask_for_email_token', channel: 1 });
  const code = { email_token: '246810' };
  // The code is right, but this browser has no sign-in waiting, hence 403 and not 400.
  expect(await send('2fa/check_2fa_token/', code, await newBrowser())).toMatchObject({ status: 403 });
  // A wrong code leaves the sign-in waiting, so the right one still works below without telling
  // the password again.
  expect(await send('2fa/check_2fa_token/', { email_token: '1' })).toMatchObject({
    status: 400,
    answer: { errors: { email_token: [expect.any(String), expect.any(String)] } },
  });
  expect(await who()).toBeUndefined();

  expect((await send('2fa/check_2fa_token/', code)).answer).toEqual({ status: 'success', user: 'valentina' });
  expect(await who()).toBe('valentina');
  // The success has closed the waiting sign-in, so the same code finds nothing to finish.
  expect(await send('2fa/check_2fa_token/', code)).toMatchObject({ status: 403 });
  expect(await signIn('valentina')).toMatchObject({ status: 'ask_for_email_token' });
});

it('makes an account active by the code from the SMS, and signs nobody in', async () => {
  const step = await signIn('anselmo');
  expect(step).toEqual({ run_action: 'user.sms_activate_account', user: 'anselmo' });
  // An empty code is refused but doesn't end the waiting; the next line succeeds without a new
  // sign-in.
  expect(await send('sms_verification/verify/', { code: '' })).toMatchObject({ status: 400 });
  expect(await send('sms_verification/verify/', { code: '246810' })).toMatchObject({ status: 200 });
  expect(await who()).toBeUndefined();
  expect(await signIn('anselmo')).toMatchObject({ status: 'success' });
});

// Jussara has to replace her password and needn't tell the old one, while marina must. A
// repetition may be missing, but if it is sent it has to match.
it.each([
  ['jussara', { new_password: 'curta' }, 406],
  ['jussara', { new_password: 'nova-senha' }, 200],
  ['marina', { new_password: 'nova-senha' }, 406],
  ['marina', { new_password: 'nova-senha', old_password: 'sandbox-1', new_password_repeat: 'outra-senha' }, 406],
  ['marina', { new_password: 'nova-senha', old_password: 'sandbox-1' }, 200],
])('answers to a new password of %s, %j, with %i', async (login, form, status) => {
  await signIn(login);
  expect((await send('user/change_password/', form)).status).toBe(status);
  // The demand for a new password goes away for jussara only once one was accepted; marina never
  // had it.
  expect(await browser.json(`${api}/user/info/`)).toMatchObject({
    restore_password: login === 'jussara' && status !== 200,
  });
  // Signing in again proves which password counts now: after a refusal it is still the old one.
  const password = status === 200 ? 'nova-senha' : 'sandbox-1';
  expect(await signIn(login, password)).toMatchObject({ status: 'success' });
});

it('has its answer about the consent by a yes, or by a no that was confirmed', async () => {
  const isAsked = async () => (await browser.json(`${api}/user/info/`))['gdpr_agreements'] === false;
  const choose = (choice: boolean) => send('user/gdpr_agreements/', { gdpr_personal_data_processing: String(choice) });
  await signIn('iracema');
  // There is no earlier "no" to confirm yet, so this is refused.
  expect(await send('user/gdpr_confirm/')).toMatchObject({ status: 400 });
  expect((await choose(false)).answer).toEqual({ gdpr_personal_data_processing: false });
  // The "no" alone settles nothing; the question stays open until the confirmation below.
  expect(await isAsked()).toBe(true);
  await send('user/gdpr_confirm/');
  expect(await isAsked()).toBe(false);
});
