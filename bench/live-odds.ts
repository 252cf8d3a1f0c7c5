/** How much work the live odds make: the list of live matches beside a page that does nothing but show them. */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium, type Page } from 'playwright-core';
import { launchOptions, profileOptions } from '../e2e/browser-options';
import { Controls } from '../e2e/controls';
import { originOf } from '../e2e/offers';
import { appCopy, copyApp, writeBarePage } from './app-copy';
import { BurstFigures, changesPerSecond, measureBurst, seconds } from './live-odds/measure-burst';
import { LivePage, openApp, openBarePage } from './live-odds/pages';
import { report } from './report';
import { chosenOffer, roundsOr } from './arguments';

const offer = chosenOffer();
const rounds = roundsOr(3);
const world = { live: 300, markets: 3 };
const busyAtMost = 1.2;
const heapGrowthAtMost = 0.05;

const fileHere = (name: string): string => fileURLToPath(new URL(`live-odds/${name}`, import.meta.url));

copyApp();
writeBarePage(readFileSync(fileHere('bare-page.html'), 'utf8'));
const operator = await startSandbox({ ...world, port: 0, app: appCopy });
const sandbox = new Controls(operator.address);
const browser = await chromium.launch(launchOptions);
const ofApp: BurstFigures[] = [];
const ofBarePage: BurstFigures[] = [];

try {
  for (let round = 1; round <= rounds; round++) {
    console.log(`Round ${round} of ${rounds}: the app, then the bare page …`);
    const { live, figures } = await measure((page) => openApp(page, sandbox, offer, world.live));
    ofApp.push(figures);
    ofBarePage.push((await measure((page) => openBarePage(page, live, offer))).figures);
  }
} finally {
  await browser.close();
  await operator.stop();
}

const percent = (part: number): string => `${(100 * part).toFixed(1)} %`;
report(
  `${world.live} live matches with ${world.markets} markets each, ${changesPerSecond} odds changes a second for ${seconds} s:`,
  ofApp,
  ofBarePage,
  [
    {
      name: 'main thread busy',
      figure: 'busyShare',
      write: percent,
      target: `at most ${busyAtMost} times the bare page`,
      isMet: (app, barePage) => app <= busyAtMost * barePage,
    },
    {
      name: 'frames longer than 50 ms, after the first second',
      figure: 'longFrames',
      write: String,
      target: 'none',
      isMet: (app) => app === 0,
    },
    {
      name: 'from the socket to the screen, 95th percentile',
      figure: 'delay',
      write: (time) => `${time.toFixed(0)} ms`,
    },
    {
      name: 'growth of the heap',
      figure: 'heapGrowth',
      write: percent,
      target: `at most ${percent(heapGrowthAtMost)}`,
      isMet: (app) => app <= heapGrowthAtMost,
    },
  ],
);

async function measure(open: (page: Page) => Promise<LivePage>): Promise<{ live: LivePage; figures: BurstFigures }> {
  const context = await browser.newContext({ baseURL: originOf(operator.address, offer.edition), ...profileOptions() });
  const page = await context.newPage();
  await page.addInitScript({ path: fileHere('probe.js') });
  const live = await open(page);
  const selectionIds = live.rows.flat().map(({ id }) => id);
  const figures = await measureBurst(page, sandbox, selectionIds);
  await context.close();
  return { live, figures };
}
