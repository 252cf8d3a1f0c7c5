import type { APIResponse, Page, Route } from 'playwright-core';

/** Sends the app to the background, or brings it back. */
export async function setHidden(page: Page, isHidden: boolean): Promise<void> {
  await page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);
}

/**
 * Makes all waits of so many milliseconds last a minute, or another time, in pages opened from now on: busy machines end
 * short ones too soon, and no journey has a minute.
 */
export async function changeWaits(page: Page, time: number, newTime = 60_000): Promise<void> {
  await page.addInitScript(
    ([former, latter]) => {
      const { setInterval } = window;
      const wait = (handler: TimerHandler, time = 0) => setInterval(handler, time === former ? latter : time);
      Object.assign(window, { setInterval: wait });
    },
    [time, newTime],
  );
}

/** Gives pages opened from now on a clock that the function moves on, by milliseconds. */
export async function takeClock(page: Page): Promise<(time: number) => Promise<void>> {
  await page.addInitScript(() => {
    const { Date } = window;
    const now = performance.now.bind(performance);
    let ahead = 0;
    performance.now = () => now() + ahead;
    const { get: timeStamp } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
    Object.defineProperty(Event.prototype, 'timeStamp', {
      get(this: Event) {
        return timeStamp!.call(this) + ahead;
      },
    });
    class MovedDate extends Date {
      static override now = () => Date.now() + ahead;
      constructor(...values: []) {
        super(...(values.length > 0 ? values : ([MovedDate.now()] as unknown as [])));
      }
    }
    Object.assign(window, { Date: MovedDate, moveClock: (time: number) => (ahead += time) });
  });
  return (time) => page.evaluate((by) => (window as unknown as { moveClock(by: number): void }).moveClock(by), time);
}

/** Whatever moves by itself moves so many times as fast from now on. */
export async function quicken(page: Page, rate: number): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Animation.enable');
  await browser.send('Animation.setPlaybackRate', { playbackRate: rate });
}

/** Lets all requests fail whose path and query begin so, until the function that this gives is called. */
export async function breakDown(page: Page, ...addresses: readonly string[]): Promise<() => void> {
  let isDown = true;
  await page.route(isBelow(addresses), (route) => (isDown ? route.fulfill({ status: 500 }) : route.fallback()));
  return () => (isDown = false);
}

/**
 * The same in a browser from before the autumn of 2026: a script that has failed goes on failing, whatever the line does,
 * until the browser loads another document.
 */
export async function breakDownInOldBrowser(page: Page, ...addresses: readonly string[]): Promise<() => void> {
  const failed = new Set<string>();
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) {
      failed.clear();
    }
  });
  await page.route(isBelow(addresses), (route) =>
    failed.has(route.request().url()) ? route.fulfill({ status: 500 }) : route.continue(),
  );
  page.on('response', (response) => {
    if (!response.ok() && response.request().resourceType() === 'script') {
      failed.add(response.url());
    }
  });
  return breakDown(page, ...addresses);
}

function isBelow(addresses: readonly string[]): (url: URL) => boolean {
  return ({ pathname, search }) => addresses.some((address) => (pathname + search).startsWith(address));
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
