import type { Page } from 'playwright-core';
import { visitor } from './visitor';

const dialog = (page: Page) => page.getByRole('dialog');
const userButton = (page: Page, name: string) => page.locator('.header').getByRole('button', { name });

async function openSignIn(page: Page): Promise<void> {
  await page.locator('.header').getByRole('button', { name: 'log in' }).click();
  await page.locator('.sb-modal.is-visible').waitFor();
}

async function fillIn(page: Page, login: string, password = 'sandbox-1'): Promise<void> {
  await page.getByLabel('email or username').fill(login);
  await page.getByLabel('senha', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

async function signOut(page: Page): Promise<void> {
  await page.goto('/br/(modal:logout)');
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
}

async function press(page: Page, pin: string): Promise<void> {
  for (const digit of pin) {
    await dialog(page).getByRole('button', { name: digit, exact: true }).click();
  }
}

/** Ends signed out, with a PIN on the device. */
async function setPin(page: Page, pin: string): Promise<void> {
  await openSignIn(page);
  await fillIn(page, 'marina');
  await page.getByText('Defina seu código PIN').waitFor();
  await press(page, pin);
  await dialog(page).waitFor({ state: 'detached' });
  await signOut(page);
}

it('signs in with four digits, on no other device, until three of them were wrong', async () => {
  const { page, origin } = await visitor('/br/ajuda/', { edition: 'android' });
  await setPin(page, '1379');

  const storageState = { cookies: [], origins: (await page.context().storageState()).origins };
  const thief = await page.context().browser()!.newContext({ baseURL: origin, storageState });
  const copy = await thief.newPage();
  await copy.goto('/br/(modal:login-mobile)');
  await copy.getByText('Digite seu código PIN').waitFor();
  await copy.keyboard.type('1379');
  await copy.getByText('Código incorreto').waitFor();
  await thief.close();

  await openSignIn(page);
  await press(page, '1379');
  await userButton(page, 'Marina').waitFor();
  await dialog(page).waitFor({ state: 'detached' });
  await signOut(page);
  await openSignIn(page);
  for (const pin of ['0000', '1111']) {
    await press(page, pin);
    await page.getByText('Código incorreto').waitFor();
  }
  await press(page, '2222');
  await page.getByLabel('email or username').waitFor();
  await page.reload();
  await page.getByLabel('email or username').waitFor();
});

it('takes a lost network for no wrong PIN', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await setPin(page, '1379');
  await openSignIn(page);
  await page.context().setOffline(true);
  for (let times = 0; times < 3; times++) {
    await press(page, '1379');
    await page.getByText('Desculpe! O problema não é com você').waitFor();
  }
  await page.context().setOffline(false);
  await press(page, '1379');
  await userButton(page, 'Marina').waitFor();
});
