/*
 * Starts Chromium with a single page the size of a phone, 390x844, and hands out the page's own
 * methods as a tab. Closing the tab ends the whole browser.
 */
import { chromium } from 'playwright-core';
import { launchOptions, profileOptions } from '../browser-options';
import { SIZE, type Tab } from './tab';

export async function openChromium(): Promise<Tab> {
  const browser = await chromium.launch(launchOptions);
  const page = await browser.newPage(profileOptions(`${SIZE.width}x${SIZE.height}`));
  return {
    open: (address) => page.goto(address),
    ask: (expression) => page.evaluate(expression),
    touch: (x, y) => page.touchscreen.tap(x, y),
    close: () => browser.close(),
  };
}
