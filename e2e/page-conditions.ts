import type { APIResponse, Page, Route } from 'playwright-core';

/** Sends the app to the background, or brings it back. */
export async function setHidden(page: Page, isHidden: boolean): Promise<void> {
  await page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);
}

/** Makes all waits of so many milliseconds last a minute, in pages opened from now on: busy machines end them too soon. */
export async function prolongWaits(page: Page, time: number): Promise<void> {
  await page.addInitScript((shortTime) => {
    const { setInterval } = window;
    const wait = (handler: TimerHandler, time = 0) => setInterval(handler, time === shortTime ? 60_000 : time);
    Object.assign(window, { setInterval: wait });
  }, time);
}

/** Lets all requests fail whose path and query begin so, until the function that this gives is called. */
export async function breakDown(page: Page, ...addresses: readonly string[]): Promise<() => void> {
  let isDown = true;
  await page.route(
    ({ pathname, search }) => addresses.some((address) => (pathname + search).startsWith(address)),
    (route) => (isDown ? route.fulfill({ status: 500 }) : route.continue()),
  );
  return () => (isDown = false);
}

/** The operator's answer to a request that a journey holds up. Only browsers find the hosts of the other editions. */
export function answerTo(route: Route): Promise<APIResponse> {
  return route.fetch({
    url: route
      .request()
      .url()
      .replace(/[\w-]+\.localhost/, 'localhost'),
  });
}
