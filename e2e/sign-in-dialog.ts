import type { Locator, Page } from 'playwright-core';

/** The button in the header that carries the first name of the signed-in user. */
export const userButton = (page: Page, name: string): Locator =>
  page.locator('.header').getByRole('button', { name, exact: true });

export async function openSignIn(page: Page): Promise<void> {
  await page.locator('.header').getByRole('button', { name: 'log in' }).click();
  await page.locator('.sb-modal.is-visible').waitFor();
}

export async function signInByPassword(page: Page, login: string, password = 'sandbox-1'): Promise<void> {
  await page.getByLabel('email or username').fill(login);
  await page.getByLabel('senha', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

/** As some password managers do it: without an event. */
export async function fillSilently(field: Locator, value: string): Promise<void> {
  await field.evaluate((input, text) => Object.assign(input, { value: text }), value);
}

export async function signOut(page: Page): Promise<void> {
  await page.locator('.header .btn-header-user').click();
  await page.locator('mobile-profile-menu').getByRole('button', { name: 'sair' }).click();
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
}

/** Waits until no dialog is open. */
export async function leaveDialogs(page: Page): Promise<void> {
  await page.locator('.sb-modal.is-visible').waitFor({ state: 'detached' });
}
