import type { Page } from 'playwright-core';

/** What the window shows of a page now, as HTML without scripts. Style sheets, fonts and pictures stay the same. */
export async function staticPage(page: Page): Promise<string> {
  await page.evaluate(() => {
    document
      .querySelectorAll('script, link[rel="modulepreload"], link[rel="preload"]')
      .forEach((node) => node.remove());
    for (const element of document.body.querySelectorAll('*')) {
      const isSeen = element.checkVisibility() && element.getBoundingClientRect().top < innerHeight;
      if (element.isConnected && !isSeen && !element.closest('svg')) {
        element.remove();
      }
    }
  });
  return page.content();
}
