import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** As from another app: this one asks anew who the user is and what they have, unless it has just done so. */
export async function comeBack(page: Page): Promise<void> {
  await page.evaluate(() => window.dispatchEvent(new Event('onAppResume')));
}

/** Comes back until the app has noticed what has changed meanwhile. */
export async function comeBackUntil(page: Page, hasNoticed: () => Promise<boolean>): Promise<void> {
  await expect.poll(() => comeBack(page).then(hasNoticed), { timeout: 15_000, interval: 500 }).toBe(true);
}
