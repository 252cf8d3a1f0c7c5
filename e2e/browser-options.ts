import { devices, type BrowserContextOptions, type LaunchOptions } from 'playwright-core';

/** The system's Chromium, which finds no host but this machine, whatever a page asks for. */
export const launchOptions: LaunchOptions = {
  executablePath: process.env['CHROME_BIN'],
  args: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost'],
};

/** A browser profile in Brazil. Up to a width of 1000 it is a phone with a touch screen, above it a desk computer. */
export function profileOptions(size = '390x844'): BrowserContextOptions {
  const [width = 0, height = 0] = size.split('x').map(Number);
  return {
    viewport: { width, height },
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    ...(width <= 1000 && { userAgent: devices['Pixel 7']?.userAgent, isMobile: true, hasTouch: true }),
  };
}

/** Leaves out what the oldest browsers of the users lack. */
export function forgetNews(tooNew: Readonly<Record<string, readonly string[]>>): void {
  for (const [object, names] of Object.entries(tooNew)) {
    names.forEach((name) => Reflect.deleteProperty(Reflect.get(globalThis, object) as object, name));
  }
}

/** For a profile that has opened a match before: its hint about swiping lies over the page once. */
export function confirmSwipeHint(): void {
  try {
    localStorage.setItem('match-swiper-info', '{"swipeInfoConfirmed":true}');
  } catch {
    // Some frames have no storage.
  }
}

/** Runs in the page: from now on the browser is signed in. Gives the answer's status. */
export async function openSession(session: { readonly login: string; readonly info?: object }): Promise<number> {
  const headers = { 'content-type': 'application/json' };
  return (await fetch('/sandbox/session', { method: 'POST', headers, body: JSON.stringify(session) })).status;
}
