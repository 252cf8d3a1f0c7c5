import type { Page } from 'playwright-core';

/** Over the upper half of the page, or at another height; to the left when the distance is negative. */
export async function swipe(page: Page, distance: number, height = 300): Promise<void> {
  const { width } = page.viewportSize()!;
  const from = distance < 0 ? width - 20 : 20;
  await page.mouse.move(from, height);
  await page.mouse.down();
  await page.mouse.move(from + distance, height);
  await page.mouse.up();
}
