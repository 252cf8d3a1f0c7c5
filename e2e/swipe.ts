import type { Page } from 'playwright-core';

/** Over the upper half of the page; to the left when the distance is negative. */
export async function swipe(page: Page, distance: number): Promise<void> {
  const { width } = page.viewportSize()!;
  const from = distance < 0 ? width - 20 : 20;
  await page.mouse.move(from, 300);
  await page.mouse.down();
  await page.mouse.move(from + distance, 300);
  await page.mouse.up();
}
