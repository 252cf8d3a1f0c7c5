/** How long a first visitor waits for the odds on a cheap phone, beside the same screen as static HTML. */
import { fileURLToPath } from 'node:url';
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium } from 'playwright-core';
import { launchOptions, profileOptions } from '../e2e/browser-options';
import { originOf } from '../e2e/offers';
import { appCopy, barePageAddress, copyApp, writeBarePage } from './app-copy';
import { staticPage } from './first-visit/static-page';
import { report } from './report';
import { chosenOffer, roundsOr } from './arguments';

interface FirstVisit {
  /** Bytes of compressed JavaScript until the first odds stood. */
  readonly scripts: number;
  /** These are milliseconds since the address was opened. */
  readonly odds: number;
  readonly largestPaint: number;
  /** Sum of all layout shifts. */
  readonly layoutShift: number;
  /** Sum of what long tasks took beyond 50 ms. */
  readonly blocked: number;
}

declare global {
  interface Window {
    /** See `probe.js`. */
    readonly firstVisit: Promise<FirstVisit>;
  }
}

const offer = chosenOffer();
/** In KB. The first generation has lists of its own. */
const scriptLimit = offer.edition ? 260 : 240;
/** In times of the bare page, which a busy machine slows down as well: two seconds on one that rests. */
const oddsLimit = offer.edition ? 3.4 : 3.1;
const paintLimit = 2.7;
const rounds = roundsOr(5);
const slowdown = 4;
/** Asked any sooner, the page answers at the cost of some rows. */
const untilAskedMs = 4000;
const network = { offline: false, latency: 170, downloadThroughput: 9_000_000 / 8, uploadThroughput: 9_000_000 / 8 };

copyApp();
const operator = await startSandbox({ port: 0, app: appCopy });
const browser = await chromium.launch(launchOptions);
const ofApp: FirstVisit[] = [];
const ofBarePage: FirstVisit[] = [];

try {
  const page = await browser.newPage({ baseURL: originOf(operator.address, offer.edition), ...profileOptions() });
  await page.goto('/br/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.waitForLoadState('networkidle');
  writeBarePage(await staticPage(page));
  await page.close();

  for (let round = 1; round <= rounds; round++) {
    console.log(`Round ${round} of ${rounds}: the app, then the bare page …`);
    ofApp.push(await visit('/br/'));
    ofBarePage.push(await visit(barePageAddress));
  }
} finally {
  await browser.close();
  await operator.stop();
}

const seconds = (time: number): string => `${(time / 1000).toFixed(2)} s`;
report(
  `First visit, processor ${slowdown} times slower, 9 Mbit/s, ${network.latency} ms round trip:`,
  ofApp,
  ofBarePage,
  [
    {
      name: 'JavaScript until the first odds, compressed',
      figure: 'scripts',
      write: (bytes) => `${(bytes / 1000).toFixed(0)} KB`,
      target: `at most ${scriptLimit} KB`,
      isMet: (app) => app <= scriptLimit * 1000,
    },
    {
      name: 'first odds on the screen',
      figure: 'odds',
      write: seconds,
      target: `at most ${oddsLimit} times the bare page`,
      isMet: (app, barePage) => app <= oddsLimit * barePage,
    },
    {
      name: 'largest contentful paint',
      figure: 'largestPaint',
      write: seconds,
      target: `at most ${paintLimit} times the bare page`,
      isMet: (app, barePage) => app <= paintLimit * barePage,
    },
    {
      name: 'cumulative layout shift, until 5 s later',
      figure: 'layoutShift',
      write: (shift) => shift.toFixed(3),
      target: 'at most 0.05',
      isMet: (app) => app <= 0.05,
    },
    {
      name: 'total blocking time',
      figure: 'blocked',
      write: (time) => `${time.toFixed(0)} ms`,
      target: 'at most 250 ms',
      isMet: (app) => app <= 250,
    },
  ],
);

/** With an empty cache. */
async function visit(address: string): Promise<FirstVisit> {
  const context = await browser.newContext({ baseURL: originOf(operator.address, offer.edition), ...profileOptions() });
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditions', network);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.addInitScript({ path: fileURLToPath(new URL('first-visit/probe.js', import.meta.url)) });
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForTimeout(untilAskedMs);
  const figures = await page.evaluate(() => window.firstVisit);
  await context.close();
  return figures;
}
