import { openChromium } from './chromium';
import { openFirefox } from './firefox';
import type { Tab } from './tab';
import { openWebKit } from './webkit';

const { FIREFOX_BIN, WEBKIT_BIN } = process.env;

/** How a page is opened in each browser engine. Nothing stands for one that this machine lacks. */
export const engines: Readonly<Record<string, (() => Promise<Tab>) | undefined>> = {
  Chromium: openChromium,
  Firefox: FIREFOX_BIN ? () => openFirefox(FIREFOX_BIN) : undefined,
  WebKit: WEBKIT_BIN ? () => openWebKit(WEBKIT_BIN) : undefined,
};
