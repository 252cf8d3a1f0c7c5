/**
 * A journey tells what somebody does with the app, in a file `NAME.journey.ts` in this folder:
 *
 *     import { visitor } from './visitor';
 *
 *     it('leads from the bottom bar to the live matches', async () => {
 *       const { page, sandbox } = await visitor('/br/');
 *       await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
 *       await page.waitForURL('/br/ao vivo/');
 *       await sandbox.post('matches', { disciplineId: 1 });
 *       await expect.poll(() => page.locator('match-row').count()).toBe(41);
 *     });
 *
 * Every visitor has a browser profile and an operator (`sandbox/`) of their own, so journeys run side by side.
 *
 * - `visitor('/br/', { edition: 'classic', size: '1280x800', user: 'marina' })`: all options stand below.
 * - `visitor()` opens nothing yet: prepare the operator, then `await page.goto('/br/')`.
 * - `signIn(page, 'marina', { … })` changes who the browser is.
 * - `sandbox.get`, `post`, `put`, `patch` and `delete` reach the operator's test controls below "/sandbox/".
 * - Wait for what the visitor sees, never for a time. Playwright's actions wait by themselves, `locator.waitFor()` waits
 *   until something shows, and `expect.poll(() => …)` asks again until the answer is right.
 * - What shows only until an answer comes is easily missed on a busy machine. Order the answer with `hang: true`, look,
 *   and let it come by `sandbox.post('answers/release')`.
 * - A journey fails by itself on an uncaught error in the page, on a request that leaves this machine, and on an
 *   operator address that the sandbox doesn't know.
 * - `npm run e2e -- NAME` runs the files whose name contains NAME. A failed journey leaves pictures in `tmp/journeys`.
 * - The offer depends on the hour: `HOURS_AHEAD=5 npm run e2e` tells what the journeys would meet then.
 */
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { tooNew } from '../scripts/too-new.mjs';
import { confirmSwipeHint, forgetNews, launchOptions, openSession, profileOptions } from './browser-options';
import { Controls } from './controls';
import { collectFaults } from './faults';
import { aheadMs, setClockAhead } from './hours-ahead';
import { originOf } from './offers';

export interface VisitorOptions {
  /** First part of the host name: "classic" visits `classic.localhost`. */
  readonly edition?: string;
  /** "390x844" when missing. Up to a width of 1000 it is a phone with a touch screen, above it a desk computer. */
  readonly size?: `${number}x${number}`;
  /** Signed in from the start, by login. */
  readonly user?: string;
  /** In a whole Chromium of their own, for what the light one of all others lacks, such as push messages. */
  readonly wholeBrowser?: boolean;
}

export interface Visitor {
  readonly page: Page;
  readonly sandbox: Controls;
  /** Where this visitor finds the app, as in "http://classic.localhost:41233". `page.goto` takes paths below it. */
  readonly origin: string;
}

export async function visitor(path?: string, options: VisitorOptions = {}): Promise<Visitor> {
  const operator = await startSandbox({ port: 0, app: process.env['BUILT_APP'] });
  onTestFinished(() => operator.stop());

  const origin = originOf(operator.address, options.edition);
  const context = await newProfile(origin, options);
  const faults = collectFaults(context);
  onTestFinished(async ({ task }) => {
    if (task.result?.state === 'fail') {
      await takePictures(context, task.name);
    }
    await context.close();
    const unknown = operator.unknownRequests.map((request) => `The sandbox doesn't know ${request}`);
    expect([...faults, ...unknown]).toEqual([]);
  });

  const page = await context.newPage();
  if (options.user) {
    await signIn(page, options.user);
  }
  if (path !== undefined) {
    await page.goto(path, { waitUntil: 'domcontentloaded' });
  }
  return { page, origin, sandbox: new Controls(operator.address) };
}

/**
 * Signs the browser in, if wanted with other fields of the user information. An open page notices after a reload,
 * and until then acts for the new user: where that matters, sign in by the dialog of another window.
 */
export async function signIn(page: Page, login: string, info: object = {}): Promise<void> {
  // The session hangs on a cookie, so the browser asks for it, on a page of its own.
  const door = await page.context().newPage();
  await door.goto('/app-config.js');
  const status = await door.evaluate(openSession, { login, info });
  expect(status, 'the answer to the session').toBeLessThan(300);
  await door.close();
}

/** The page's address as its user reads it, without the host. */
export function address(page: Page): string {
  const { pathname, search, hash } = new URL(page.url());
  return decodeURIComponent(pathname + search + hash);
}

let sharedBrowser: Promise<Browser> | undefined;

if (aheadMs) {
  setClockAhead(aheadMs);
}

async function newProfile(baseURL: string, { size, wholeBrowser }: VisitorOptions): Promise<BrowserContext> {
  const browser = await (wholeBrowser ? startWholeBrowser() : (sharedBrowser ??= joinBrowser()));
  const context = await browser.newContext({ baseURL, ...profileOptions(size) });
  await context.addInitScript(confirmSwipeHint);
  await context.addInitScript(forgetNews, tooNew);
  if (aheadMs) {
    await context.addInitScript(setClockAhead, aheadMs);
  }
  context.setDefaultTimeout(20_000);
  context.setDefaultNavigationTimeout(40_000);
  return context;
}

/** Each worker keeps to one of them. */
function joinBrowser(): Promise<Browser> {
  const addresses = inject('browsers');
  return chromium.connect(addresses[Number(process.env['VITEST_POOL_ID']) % addresses.length]!);
}

async function startWholeBrowser(): Promise<Browser> {
  const browser = await chromium.launch(launchOptions);
  onTestFinished(() => browser.close());
  return browser;
}

async function takePictures(context: BrowserContext, journey: string): Promise<void> {
  const name = journey.replace(/[^\p{L}\p{N}]+/gu, '-');
  for (const [index, page] of context.pages().entries()) {
    await page.screenshot({ path: `tmp/journeys/${name}${index || ''}.png`, timeout: 5_000 }).catch(() => undefined);
  }
}
