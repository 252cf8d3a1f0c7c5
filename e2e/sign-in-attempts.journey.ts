/*
 * Covers sign-ins under bad conditions: repeated presses, a silent server, lost or refused
 * cookies, and another user signing in meanwhile. The tests fill in the form through one helper,
 * which doesn't send it, so that each can disturb the browser or choose how to submit in between.
 * Success is read from the user's name in the header.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { signIn, visitor } from './visitor';

const SIGN_IN = '/op/user/user/login/';
const userButton = (page: Page, name: string) => page.locator('.header').getByRole('button', { name });

async function fillIn(page: Page, login: string): Promise<void> {
  await page.getByLabel('email or username').fill(login);
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
}

it.each([
  ['login-mobile', 'log in'],
  ['login', 'Login'],
])('takes several quick presses in "%s" for one attempt, which a silent server fails', async (dialog, name) => {
  const { page, sandbox } = await visitor();
  await page.clock.install();
  await page.goto(`/br/ajuda/(modal:${dialog})`);
  await sandbox.post('answers', { address: SIGN_IN, hang: true });
  const button = page.getByRole('dialog').getByRole('button', { name, exact: true });
  await fillIn(page, 'marina');
  // The three clicks run in one go inside the page. Playwright's own click would wait for the
  // button to be enabled again, and so never press it in quick succession.
  await button.evaluate((element: HTMLElement) => [1, 2, 3].forEach(() => element.click()));
  await expect.poll(() => button.isDisabled()).toBe(true);
  // The request is still without an answer, so only a time limit in the page can end the attempt
  // within these 31 seconds.
  await page.clock.runFor(31_000);
  await page.getByText('Desculpe! O problema não é com você').waitFor();
  // This click waits for an enabled button, so it also shows that the failed attempt has released
  // it.
  await button.click();
  await page.clock.runFor(1000);
  await userButton(page, 'Marina').waitFor();
  const { requests } = await sandbox.get<{ requests: object[] }>(`requests?address=${SIGN_IN}`);
  // One request for the three quick presses and one for the later try.
  expect(requests.length).toBe(2);
});

it('works without a reload after the browser has lost its cookies', async () => {
  const { page } = await visitor('/br/ajuda/(modal:login-mobile)');
  await fillIn(page, 'marina');
  // The form is already open and filled in, so the page has started with cookies and must send
  // without them.
  await page.context().clearCookies();
  await page.keyboard.press('Enter');
  await userButton(page, 'Marina').waitFor();
});

it.each(['login-mobile', 'login'])(
  'says in "%s" that cookies are needed where the browser refuses them',
  async (dialog) => {
    const { page, sandbox } = await visitor();
    // As it answers a browser whose token hasn't come back.
    await sandbox.post('answers', { address: SIGN_IN, status: 403, times: 2 });
    const browser = await page.context().newCDPSession(page);
    // Closes document.cookie to the page's scripts. It is set before the page opens, so that they
    // never see it working.
    await browser.send('Emulation.setDocumentCookieDisabled', { disabled: true });
    await page.goto(`/br/ajuda/(modal:${dialog})`);
    await fillIn(page, 'marina');
    await page.keyboard.press('Enter');
    await page.getByText('Seu navegador não aceita cookies').waitFor();
  },
);

it('shows name and money of whoever has signed in in another tab meanwhile', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/', { user: 'rafael' });
  await userButton(page, 'Rafael').waitFor();
  // An amount of its own for Marina, so that Rafael's balance left on screen can't pass for hers.
  await sandbox.put('accounts/marina', { balance: { balance: 77 } });
  await signIn(page, 'marina');

  // An answer is shared for a moment, so the tab may have to come back twice.
  const marina = userButton(page, 'Marina');
  await comeBackUntil(page, () => marina.isVisible());
  await page.locator('.header').getByText('77 BRL').waitFor();
});
