/*
 * Plays the login dialog through in a browser page, against a sandbox that records sockets and can
 * be told what to answer next. The locators at the top find the dialog and the header, and fillIn
 * submits the form by keyboard. From there the tests follow a sign-in out of the header, out of an
 * address with a redirect, and through refusals, where the dialog has to stay usable from one
 * attempt to the next.
 */
import type { Page } from 'playwright-core';
import { fillSilently } from './sign-in-dialog';
import { visitor } from './visitor';

const dialogOf = (page: Page) => page.getByRole('dialog', { name: 'Login' });
const header = (page: Page) => page.locator('.header');
const openSignIn = (page: Page) => header(page).getByRole('button', { name: 'log in' }).click();
const userButton = (page: Page, name: string) => header(page).getByRole('button', { name });

/**
 * Returns once Enter is pressed, not once the server has answered, so callers wait for the outcome
 * themselves.
 */
async function fillIn(page: Page, login: string, password = 'sandbox-1'): Promise<void> {
  await page.getByLabel('email or username').fill(login);
  await page.getByLabel('senha', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

it('signs in from any page, shows name and money at once, and remembers the user', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/');
  const hasUserSocket = async () => JSON.stringify(await sandbox.get('sockets')).includes('/op/sockets/classic');
  await openSignIn(page);
  await dialogOf(page).waitFor();
  // Without this check before the sign-in, a socket that was open from the start would pass the
  // later one too.
  expect(await hasUserSocket()).toBe(false);
  // The blank after the address is on purpose: a login typed like this still has to succeed.
  await fillIn(page, 'rafael@example.test ');
  await dialogOf(page).waitFor({ state: 'detached' });

  await userButton(page, 'Rafael').waitFor();
  await expect.poll(hasUserSocket).toBe(true);
  await header(page).getByText('250 BRL').waitFor();
  expect(new URL(page.url()).pathname).toBe('/br/ajuda/');
  await page.reload();
  await userButton(page, 'Rafael').waitFor();

  await page.goto('/br/ajuda/(modal:login-mobile)');
  await userButton(page, 'Rafael').waitFor();
  await page.getByRole('main').getByRole('heading', { name: 'Ajuda' }).waitFor();
});

it.each(['login-mobile', 'login'])('leads from an account page to "%s" and back, signed in', async (dialog) => {
  const { page } = await visitor(`/br/(modal:${dialog})?redirect=%2Fbr%2Fminhas-apostas%2F`);
  await page.getByText('Você precisa fazer o login para acessar essa página.').waitFor();
  await fillSilently(page.getByLabel('email or username'), 'marina');
  await fillSilently(page.getByLabel('senha', { exact: true }), 'sandbox-1');
  await dialogOf(page)
    .getByRole('button', { name: dialog === 'login' ? 'Login' : 'log in', exact: true })
    .click();

  await page.waitForURL('/br/minhas-apostas/');
  await userButton(page, 'Marina').waitFor();
});

it('opens the sign-in for whoever opens an account page', async () => {
  const { page } = await visitor('/br/minhas-apostas');
  await page.getByText('Você precisa fazer o login para acessar essa página.').waitFor();
  await dialogOf(page).getByRole('button', { name: 'Fechar' }).click();
  await dialogOf(page).waitFor({ state: 'detached' });
  expect(page.url()).not.toContain('redirect');

  await openSignIn(page);
  await dialogOf(page).getByLabel('senha', { exact: true }).waitFor();
  // count() doesn't wait. The password field is awaited first, so zero can't just mean that the
  // dialog is still empty.
  expect(await page.getByText('Você precisa fazer o login').count()).toBe(0);
});

it.each(['login-mobile', 'login'])(
  'tells in "%s" why a sign-in was refused, and keeps what was typed',
  async (dialog) => {
    const { page, sandbox } = await visitor(`/br/(modal:${dialog})`);
    await fillIn(page, 'tiago');
    await page.getByText('Sua conta está bloqueada.').waitFor();
    expect(await page.getByLabel('email or username').inputValue()).toBe('tiago');

    // A server error and a status word that the app doesn't know have to end in the same general
    // message. The blocked account in between shows that the form goes on working.
    for (const answer of [{ status: 500 }, { body: { status: 'something-new' } }]) {
      await sandbox.post('answers', { address: '/op/user/user/login/', ...answer });
      await fillIn(page, 'marina');
      await page.getByText('Desculpe! O problema não é com você').waitFor();
      await fillIn(page, 'tiago');
      await page.getByText('Sua conta está bloqueada.').waitFor();
    }

    const warning = page.getByRole('alertdialog', { name: 'Senha ou login incorretos' });
    for (const password of ['a', 'b', 'c']) {
      // The wait starts before the form is sent, or a quick response could slip past it.
      const answer = page.waitForResponse('**/user/login/**');
      await fillIn(page, 'marina', password);
      await answer;
    }
    await warning.getByRole('button', { name: 'Ok' }).click();
    const field = page.getByLabel('senha', { exact: true });
    expect(await field.inputValue()).toBe('c');
    await expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);

    const body = { status: 'login_failed_warning', interface_attention_body: 'Atenção' };
    await sandbox.post('answers', { address: '/op/user/user/login/', status: 406, body });
    // Enter reaches the form because the step before has shown the focus to be back in the
    // password field.
    await page.keyboard.press('Enter');
    await warning.getByRole('button', { name: 'Redefinir senha' }).click();
    await page.waitForURL('/br/#modal-remind-password');
  },
);
