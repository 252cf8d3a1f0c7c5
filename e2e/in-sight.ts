import type { Locator } from 'playwright-core';

/** Whether it can be read without scrolling. */
export function isInSight(text: Locator): Promise<boolean> {
  return text.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
}
