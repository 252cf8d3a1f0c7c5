/** How quick the page of a live match with 1,000 markets is on a cheap phone, beside a page that only shows its odds. */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { MarketJson } from '@modules/shared/models/offer-json';
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium, type Page } from 'playwright-core';
import { confirmSwipeHint, launchOptions, profileOptions } from '../e2e/browser-options';
import { Controls } from '../e2e/controls';
import { originOf } from '../e2e/offers';
import { appCopy, copyApp, writeBarePage } from './app-copy';
import { type LivePage, openBarePage, readSubscriptions, type ShownOdds } from './live-odds/pages';
import { traceMainThread } from './main-thread';
import { report } from './report';
import { chosenOffer, roundsOr } from './arguments';

interface Figures {
  /** From the tap on the list until the first odds can be pressed. */
  readonly firstOdds: number;
  /** The longest tasks of the main thread from then on: while the page takes in the rest, at rest, and scrolled. */
  readonly settling: number;
  readonly resting: number;
  readonly scrolling: number;
  /** Part of the time in which the main thread worked, at rest. */
  readonly busyShare: number;
}

declare global {
  interface Window {
    /** See `probe.js`. */
    readonly firstOdds: Promise<number>;
  }
}

const offer = chosenOffer();
const rounds = roundsOr(3);
const slowdown = 4;
const changesPerSecond = 250;
const seconds = 8;
const busyAtMost = offer.edition === 'classic' ? 3 : 1.8;

copyApp();
writeBarePage(readFileSync(fileURLToPath(new URL('live-odds/bare-page.html', import.meta.url)), 'utf8'));
const operator = await startSandbox({ live: 1, markets: 1000, port: 0, app: appCopy });
const sandbox = new Controls(operator.address);
const browser = await chromium.launch(launchOptions);
const ofApp: Figures[] = [];
const ofBarePage: Figures[] = [];

const burst = (): Promise<unknown> => sandbox.post('burst', { perSecond: changesPerSecond, seconds });

try {
  for (let round = 1; round <= rounds; round++) {
    console.log(`Round ${round} of ${rounds}: the app, then the bare page …`);
    const firstOdds = await measureFirstOdds();
    const { live, ...figures } = await visit(measureApp);
    ofApp.push({ ...figures, firstOdds });
    ofBarePage.push(await visit((page) => measureBarePage(page, live)));
  }
} finally {
  await browser.close();
  await operator.stop();
}

const milliseconds = (time: number): string => (Number.isNaN(time) ? '' : `${time.toFixed(0)} ms`);
const frame = { write: milliseconds, target: 'at most 50 ms', isMet: (app: number) => app <= 50 };
report(
  `A match with 1,000 markets, ${changesPerSecond} odds changes a second, processor ${slowdown} times slower:`,
  ofApp,
  ofBarePage,
  [
    {
      name: 'from the tap to the first odds',
      figure: 'firstOdds',
      write: milliseconds,
      target: 'at most 1 s',
      isMet: (app) => app <= 1000,
    },
    { name: 'longest frame after the first odds', figure: 'settling', ...frame },
    { name: 'longest frame at rest', figure: 'resting', ...frame },
    { name: 'longest frame while scrolling', figure: 'scrolling', ...frame },
    {
      name: 'main thread busy',
      figure: 'busyShare',
      write: (part) => `${(100 * part).toFixed(1)} %`,
      target: `at most ${busyAtMost} times the bare page`,
      isMet: (app, barePage) => app <= busyAtMost * barePage,
    },
  ],
);

async function visit<Result>(measure: (page: Page) => Promise<Result>): Promise<Result> {
  const context = await browser.newContext({ baseURL: originOf(operator.address, offer.edition), ...profileOptions() });
  await context.addInitScript(confirmSwipeHint);
  const page = await context.newPage();
  await page.addInitScript({ path: fileURLToPath(new URL('match-page/probe.js', import.meta.url)) });
  const result = await measure(page);
  await context.close();
  return result;
}

function measureFirstOdds(): Promise<number> {
  return visit(async (page) => {
    const phone = await page.context().newCDPSession(page);
    await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await openList(page);
    const moving = burst();
    await page.locator(`${offer.row} a`).first().tap();
    const time = await page.evaluate(() => window.firstOdds);
    await moving;
    return time;
  });
}

async function openList(page: Page): Promise<void> {
  await page.goto('/br/ao vivo/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.locator(`${offer.row} .odds`).first().waitFor();
  await page.waitForLoadState('networkidle');
}

async function measureApp(page: Page): Promise<Omit<Figures, 'firstOdds'> & { live: LivePage }> {
  await openList(page);
  await page.locator(`${offer.row} a`).first().tap();
  await page.evaluate(() => window.firstOdds);
  const settling = await traceMainThread(page, burst);
  const live = { rows: await readOddsInSight(page), subscriptions: await readSubscriptions(sandbox, offer) };
  const resting = await traceMainThread(page, burst);
  const phone = await page.context().newCDPSession(page);
  // Once a page has settled, the browser tidies up its memory as a whole, whatever the user does at that moment.
  await phone.send('HeapProfiler.collectGarbage');
  const scrolling = await traceMainThread(page, () =>
    Promise.all([
      burst(),
      phone.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -6000, speed: 1500 }),
    ]),
  );
  return {
    live,
    settling: slowdown * settling.longestTask,
    resting: slowdown * resting.longestTask,
    scrolling: slowdown * scrolling.longestTask,
    busyShare: busyShare(resting.allTasks),
  };
}

async function measureBarePage(page: Page, live: LivePage): Promise<Figures> {
  await openBarePage(page, live, offer);
  await page.waitForLoadState('networkidle');
  const { longestTask, allTasks } = await traceMainThread(page, burst);
  return {
    firstOdds: NaN,
    settling: NaN,
    resting: slowdown * longestTask,
    scrolling: NaN,
    busyShare: busyShare(allTasks),
  };
}

function busyShare(allTasks: number): number {
  return (slowdown * allTasks) / (1000 * seconds);
}

/** The selections of the buttons that the phone shows, a row for each market. */
async function readOddsInSight(page: Page): Promise<ShownOdds[][]> {
  const matches = await sandbox.get<{ state: { is_live: boolean }; markets: readonly MarketJson[] }[]>('matches');
  const markets = matches.find(({ state }) => state.is_live)?.markets ?? [];
  const rows = await page
    .locator(`${offer.markets} .market-entry__odds`)
    .evaluateAll((elements) =>
      elements
        .filter((row) => row.getBoundingClientRect().top < innerHeight)
        .map((row) => [...row.querySelectorAll('.odds__value')].map((value) => value.textContent.trim())),
    );
  return rows.flatMap((texts) => {
    const market = markets.find(
      ({ selections }) => selections?.map(({ rate }) => String(rate?.decimal)).join() === texts.join(),
    );
    return market?.selections
      ? [
          market.selections.map(({ selection_id: id }, index) => ({
            id: offer.selectionIdOf(id),
            text: texts[index] ?? '',
          })),
        ]
      : [];
  });
}
