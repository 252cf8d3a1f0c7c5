/*
 * Walks through a session's life in the browser: signing out, a session that the server ends,
 * dialogs waiting for a user, accounts that fail for a while, and a hosting page that takes part.
 * A test shapes the server through the sandbox before or between its steps and then reads the
 * result from the header, the address or a dialog. The order matters, because a planned answer or
 * a changed account counts only for requests that come after it.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { signIn, visitor } from './visitor';

const header = (page: Page) => page.locator('.header');
const signInButton = (page: Page) => header(page).getByRole('button', { name: 'log in' });
const userButton = (page: Page, name: string) => header(page).getByRole('button', { name, exact: true });

it('ends at the way out, which leads home and leaves nothing of the user behind', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'rafael' });
  // The planned failure has to be spent on the first visit to the way out, as the second visit
  // expects the sign-out to work. After the failure the balance must still show, since the user is
  // still signed in.
  await sandbox.post('answers', { address: '/op/user/user/logout/', status: 500 });
  await page.goto('/br/ajuda/(modal:logout)');
  await page.waitForURL('/br/ajuda/');
  await header(page).getByText('250 BRL').waitFor();

  await page.goto('/br/ajuda/(modal:logout)');
  await page.waitForURL('/br/');
  await signInButton(page).waitFor();
  // Looks at the whole body and not just the header, so a name or balance left in a menu or list
  // would fail too.
  await expect.poll(() => page.locator('body').textContent()).not.toMatch(/Rafael|250 BRL/);
  // The reload drops all state held in the page. If only the page had forgotten the user, the name
  // would come back here.
  await page.reload();
  await signInButton(page).waitFor();
});

// The second address is where a renewed sign-in ends: the help page is kept, while the profile
// page gives way to the home page.
it.each([
  ['/br/ajuda/', '/br/ajuda/'],
  ['/br/configurações/perfil', '/br/'],
])('asks for a new sign-in when the server has ended the session: from %s on %s', async (address, next) => {
  const { page, sandbox } = await visitor(address, { user: 'marina' });
  await header(page).getByText('250 BRL').waitFor();
  await sandbox.delete('accounts/marina/session');

  // Each return to the app asks for the balance, unless the last answer is fresh.
  const notice = page.getByText('Opa! Você foi desconectado por algum motivo. Quer fazer o login novamente?');
  await comeBackUntil(page, () => notice.isVisible());
  await signInButton(page).waitFor();
  await page.getByLabel('email or username').fill('marina');
  // Without exact, any label that merely contains the word would match as well.
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  await userButton(page, 'Marina').waitFor();
  await page.waitForURL(next);
});

it('opens one account dialog at a time above the wanted page, the next one when the first is settled', async () => {
  const { page, sandbox } = await visitor();
  // Two things wait for this user at once, the consent and a new password. Only the dialog for the
  // consent may open first.
  await sandbox.put('accounts/lia', { info: { gdpr_agreements: false, restore_password: true } });
  await page.goto('/br/(modal:login-mobile)');
  await page.getByLabel('email or username').fill('lia');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');

  await page.waitForURL(/modal:general-data-protection-regulation/);
  // Settles the consent on the server before the dialog is closed, so that the next page load
  // finds only the password outstanding.
  await sandbox.put('accounts/lia', { info: { gdpr_agreements: true } });
  await page.getByRole('dialog').press('Escape');
  await page.waitForURL('/br/');
  await page.goto('/br/ajuda/');
  await page.waitForURL(/ajuda\(modal:restart-password/);
});

it('is settled without a reload when the accounts answer again; until then the offer stays open', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Two plans for one address: four requests get a 503, and up to 99 are left without an answer
  // until the release below.
  await sandbox.post('answers', { address: '/op/user/', status: 503, times: 4 });
  await sandbox.post('answers', { address: '/op/user/', hang: true, times: 99 });
  await page.goto('/br/ao vivo/');

  // The matches must appear although nothing is known about the user yet.
  await page.locator('match-row').first().waitFor();
  const { requests } = await sandbox.get<{ requests: { address: string }[] }>('requests?address=/op/offer/');
  expect(requests.some(({ address }) => address.includes('country=BR'))).toBe(true);
  expect(await header(page).innerText()).not.toContain('BRL');
  await sandbox.post('answers/release');
  await userButton(page, 'Marina').waitFor();
});

it('is shared with a hosting page, in both directions', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/');
  await signInButton(page).waitFor();
  // Plays the hosting page: it records the kind of each message from the app and can send messages
  // of its own. Both helpers live on the window, so a full page load would lose them.
  await page.evaluate(() => {
    const told: string[] = [];
    Object.assign(window, {
      told,
      tell: (kind: string, payload?: unknown) =>
        document.dispatchEvent(new CustomEvent('fromZvkMessage', { detail: { kind, payload } })),
    });
    document.addEventListener('zvkMessage', (event) => told.push((event as CustomEvent<{ kind: string }>).detail.kind));
  });
  // The call is sent as source text, with its arguments written as JSON. A message without payload
  // becomes tell("didLogout", undefined).
  const tell = (kind: string, payload?: unknown) =>
    page.evaluate(`tell(${JSON.stringify(kind)}, ${JSON.stringify(payload) ?? 'undefined'})`);
  // Reading empties the list, so each call returns only what has arrived since the last one. Keep
  // the result if it is checked more than once.
  const takeTold = () => page.evaluate<string[]>('told.splice(0)');

  await tell('readyForReceiveExternalData');
  expect(await takeTold()).toEqual(['didLogout', 'receivedUserInfoNotLoggedIn']);

  await signIn(page, 'marina');
  await tell('didLogin', { rawResponse: { status: 'success', user: 'marina' } });
  await header(page).getByText('250 BRL').waitFor();
  const afterSignIn = await takeTold();
  // The order of these messages is left open and others may come between them, so the unwanted
  // kind needs its own check.
  expect(afterSignIn).toEqual(expect.arrayContaining(['didLogin', 'receivedUserInfo', 'receivedUserBalance']));
  expect(afterSignIn).not.toContain('receivedLoginInfo');

  await sandbox.put('accounts/marina', { info: { first_name: 'Mari' } });
  await tell('doUpdateUserInfo');
  await userButton(page, 'Mari').waitFor();

  await tell('didLogout');
  await signInButton(page).waitFor();
  // The list may still hold messages from the update above, so only the last two are compared.
  expect((await takeTold()).slice(-2)).toEqual(['didLogout', 'receivedUserInfoNotLoggedIn']);
});
