/** Whether a shop's screen stands for weeks: what it holds after four of them, beside what it held after the first. */
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium, type Page } from 'playwright-core';
import { launchOptions, profileOptions } from '../e2e/browser-options';
import { Controls } from '../e2e/controls';
import { subscriptions } from '../e2e/match-list';
import { originOf } from '../e2e/offers';
import { changeWaits, quicken, takeClock } from '../e2e/page-conditions';
import { roundsOr } from './arguments';
import { appCopy, copyApp } from './app-copy';
import { report } from './report';

/** What the page holds, with the same matches each time. */
interface Held {
  readonly elements: number;
  readonly listeners: number;
  readonly channels: number;
  /** Bytes. */
  readonly heap: number;
}

/** Two hours pass before each round. */
const rounds = roundsOr(336);
const firstWeek = Math.ceil(rounds / 4);
const hours = 2;
const speed = 200;
/** Lists ask anew every minute, and unused names are forgotten every ten; at this speed nobody waits so long. */
const [minute, shortMinute] = [60_000, 500];
/** In which all lists have asked for a new world, and nothing of the old one is waited for. */
const settlingMs = 5000;
/** Longer than most requests. */
const momentMs = 1000;
const heapGrowthAtMost = 500_000;
/** Compiled code comes and goes by the megabyte; without it the memory is that of the page's data. */
const steadyCode = '--js-flags=--jitless --no-flush-bytecode';

interface Screen {
  readonly name: string;
  readonly edition: 'display' | 'tv';
  readonly path: string;
  readonly passRound: (page: Page) => Promise<void>;
}

const screens: readonly Screen[] = [
  { name: 'main screen', edition: 'tv', path: '/en/', passRound: passTurns },
  { name: 'conference view', edition: 'tv', path: '/en/2/', passRound: passList },
  { name: 'second screen', edition: 'display', path: '/br/tv', passRound: passTurns },
];

copyApp();
const operator = await startSandbox({ port: 0, app: appCopy });
const sandbox = new Controls(operator.address);
const browser = await chromium.launch({ ...launchOptions, args: [...launchOptions.args!, steadyCode] });
try {
  for (const screen of screens) {
    reportGrowth(screen, await watch(screen));
  }
} finally {
  await browser.close();
  await operator.stop();
}

/** What the screen holds after the first week, and after the last. */
async function watch({ name, edition, path, passRound }: Screen): Promise<readonly Held[]> {
  const held: Held[] = [];
  const context = await browser.newContext({
    baseURL: originOf(operator.address, edition),
    ...profileOptions('1920x1080'),
  });
  const page = await context.newPage();
  // The measurements' compiler gives functions their names by this one, also those that run in the page.
  await page.addInitScript('window.__name = (named) => named;');
  const moveClock = await takeClock(page);
  for (const minutes of [1, 10]) {
    await changeWaits(page, minutes * minute, minutes * shortMinute);
  }
  await beginWorld(Date.now());
  await page.goto(path);
  await quicken(page, speed);
  for (let round = 1; round <= rounds; round++) {
    const { now } = await sandbox.post<{ now: number }>('time', { seconds: 3600 * hours });
    await moveClock(now - (await page.evaluate(() => Date.now())));
    await passRound(page);
    if (round === firstWeek || round === rounds) {
      console.log(`Round ${round} of ${rounds}: what the ${name} holds …`);
      held.push(await measure(page, moveClock, passRound));
    }
  }
  await context.close();
  return held;
}

function reportGrowth({ name }: Screen, [before, after]: readonly Held[]): void {
  const growth = Object.fromEntries(
    Object.entries(after!).map(([figure, value]) => [figure, value - before![figure as keyof Held]]),
  ) as unknown as Held;
  const none = { write: String, target: 'none', isMet: (more: number) => more <= 0 };
  report(`A shop's ${name}, what it holds more after ${rounds} rounds than after ${firstWeek}:`, [growth], undefined, [
    { name: 'elements', figure: 'elements', ...none },
    { name: 'listeners', figure: 'listeners', ...none },
    { name: 'open channels', figure: 'channels', ...none },
    {
      name: 'memory',
      figure: 'heap',
      write: (bytes) => `${(bytes / 1_000_000).toFixed(2)} MB`,
      target: `at most ${heapGrowthAtMost / 1_000_000} MB`,
      isMet: (bytes) => bytes <= heapGrowthAtMost,
    },
  ]);
}

/** Each list has its turn once. */
async function passTurns(page: Page): Promise<void> {
  for (const tab of ['top 5 de apostas', 'ao vivo']) {
    await page.waitForFunction((name) => document.querySelector('.menu-active-item')?.textContent?.includes(name), tab);
  }
}

/** The list begins anew. */
async function passList(page: Page): Promise<void> {
  const movement = () => document.querySelector('.main-screen .will-change-transform')?.getAnimations()[0];
  const former = await page.waitForFunction(movement);
  await page.waitForFunction((animation) => animation?.playState !== 'running', former);
  await former.dispose();
}

/** At the same time of the day the same matches are played, and stand on the page. */
async function beginWorld(now: number): Promise<void> {
  await sandbox.post('world', { now: now - (now % 3_600_000) });
}

async function measure(
  page: Page,
  moveClock: (time: number) => Promise<void>,
  passRound: Screen['passRound'],
): Promise<Held> {
  await beginWorld(await page.evaluate(() => Date.now()));
  // A new world ends all connections.
  while ((await subscriptions(sandbox)).length === 0) {
    await page.waitForTimeout(settlingMs);
  }
  await page.waitForTimeout(settlingMs);
  // News are kept for minutes, until others come.
  await moveClock(10 * minute);
  await sandbox.post('time', { seconds: 1 });
  // It stays: with the end of a session, the page would move at its own speed again.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable');
  await passRound(page);
  // Nothing leaves the screen meanwhile.
  await devTools.send('Animation.enable');
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0 });
  // The least of some moments: what belongs to a request on its way doesn't count.
  const moments: Map<string, number>[] = [];
  for (let moment = 0; moment < 10; moment++) {
    await page.waitForTimeout(momentMs);
    await devTools.send('HeapProfiler.collectGarbage');
    const { metrics } = await devTools.send('Performance.getMetrics');
    moments.push(new Map(metrics.map(({ name, value }) => [name, value])));
  }
  await devTools.send('Animation.setPlaybackRate', { playbackRate: speed });
  const metric = (wanted: string): number => Math.min(...moments.map((metrics) => metrics.get(wanted) ?? NaN));
  return {
    elements: metric('Nodes'),
    listeners: metric('JSEventListeners'),
    channels: (await subscriptions(sandbox)).length,
    heap: metric('JSHeapUsedSize'),
  };
}
