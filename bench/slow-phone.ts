/** How long a phone with a processor four times slower can't answer its user, while he types or opens a long list. */
import { startSandbox } from '@sandbox/start-sandbox';
import { chromium, type Locator, type Page } from 'playwright-core';
import { openBetslip, stakeField } from '../e2e/betslip';
import { confirmSwipeHint, launchOptions, profileOptions } from '../e2e/browser-options';
import { Controls } from '../e2e/controls';
import type { Match } from '../e2e/match-list';
import { appCopy, copyApp } from './app-copy';
import { traceMainThread } from './main-thread';
import { report } from './report';
import { roundsOr } from './arguments';

/** The longest task of the main thread in each of these moments, in milliseconds. */
interface LongestTasks {
  /**
   * Every figure here has been multiplied by the slowdown in visitHome, so it can be compared with
   * the targets below as it is.
   */
  readonly typing: number;
  readonly liveList: number;
  readonly return: number;
  readonly unfolding: number;
  readonly stake: number;
  readonly odds: number;
  readonly system: number;
  readonly placedSystem: number;
}

const rounds = roundsOr(5);
/**
 * The factor is applied to the result: a longest task of 25 ms in the trace is reported as 100 ms.
 */
const slowdown = 4;
/** As on a Saturday afternoon. */
const world = { live: 300 };
/** Between two keys, and from the last one until all rows stand. */
const typingMs = 100;
const drawingMs = 3000;

copyApp();
const operator = await startSandbox({ ...world, port: 0, app: appCopy });
const sandbox = new Controls(operator.address);
const browser = await chromium.launch(launchOptions);
/**
 * One entry for each round; the report gets them all.
 */
const ofApp: LongestTasks[] = [];

try {
  for (let round = 1; round <= rounds; round++) {
    console.log(`Round ${round} of ${rounds} …`);
    // The visits run one after the other, because each property waits for its own before the next
    // is evaluated. Two at once would compete for the processor and lengthen each other's tasks.
    ofApp.push({
      typing: await visitHome(async (page) => {
        await page.getByRole('button', { name: 'Buscar' }).click();
        await page.waitForTimeout(drawingMs);
        // Only the returned function is traced, so opening the search and drawing it count for
        // nothing here. Seven keys follow each other at intervals of 100 ms, and the slowest
        // answer to one of them decides.
        return () => page.keyboard.type('liga do', { delay: typingMs });
      }),
      liveList: await visitHome((page) => prepareTap(page, liveLink(page))),
      return: await visitHome(async (page) => {
        await openLiveList(page);
        await page.locator('match-row a').first().tap();
        await page.locator('match-markets-view .odds').first().waitFor();
        // Requests of the match page that are still open would otherwise put their work into the
        // trace of the way back.
        await page.waitForLoadState('networkidle');
        // goBack gives a response or null, and the act must give nothing, hence the void.
        return async () => void (await page.goBack());
      }),
      unfolding: await visitHome(async (page) => {
        await openLiveList(page);
        const sport = page.locator('league-toggle[level="discipline"]').first().getByRole('button').last();
        // This first tap is outside the trace; the second one, on the same button, is measured.
        await sport.tap();
        await page.waitForTimeout(drawingMs);
        return prepareTap(page, sport);
      }),
      stake: await visitHome(async (page) => {
        await page.locator('match-row .odds:enabled').first().click();
        await page.getByRole('button', { name: 'valor da aposta' }).click();
        await page.waitForTimeout(drawingMs);
        return () => page.keyboard.type('123.45', { delay: typingMs });
      }),
      odds: await visitHome((page) => prepareTap(page, page.locator('match-row .odds:enabled').first())),
      system: await visitHome(async (page) => {
        // Eight selections have 2^8 - 1 = 255 combinations, the number in the report.
        await openSystem(page, 8);
        await stakeField(page).click();
        await page.waitForTimeout(drawingMs);
        return () => page.keyboard.type('123.45', { delay: typingMs });
      }),
      placedSystem: await visitHome(async (page) => {
        await openPlacedSystem(page, 70);
        return prepareTap(page, page.getByRole('link', { name: '70 Combinações' }));
      }),
    });
  }
} finally {
  // Runs after a failed round too, so that neither browser nor sandbox keeps running. The error
  // then goes on, and no report is written.
  await browser.close();
  await operator.stop();
}

/**
 * Gives the part of a report row that depends on the target. The comparison takes the exact time,
 * the text a rounded one: 100.4 is written as 100 ms and still misses a target of 100.
 */
const atMost = (target: number) => ({
  write: (time: number) => `${time.toFixed(0)} ms`,
  target: `at most ${target} ms`,
  isMet: (app: number) => app <= target,
});
report(`Longest task of the page, ${world.live} live matches, processor ${slowdown} times slower:`, ofApp, undefined, [
  { name: 'typing in the search', figure: 'typing', ...atMost(100) },
  { name: 'opening the live list', figure: 'liveList', ...atMost(200) },
  { name: 'coming back to it from a match', figure: 'return', ...atMost(200) },
  { name: 'unfolding a sport', figure: 'unfolding', ...atMost(200) },
  { name: 'typing a stake', figure: 'stake', ...atMost(50) },
  { name: 'pressing odds', figure: 'odds', ...atMost(100) },
  { name: 'typing a stake for 255 combinations', figure: 'system', ...atMost(100) },
  { name: 'opening 70 combinations of a placed bet', figure: 'placedSystem', ...atMost(200) },
]);

function liveLink(page: Page): Locator {
  return page.locator('.main-nav-entry').filter({ hasText: 'ao vivo' });
}

async function openLiveList(page: Page): Promise<void> {
  await liveLink(page).tap();
  // Counting starts at zero, so with 300 live matches this is index 299, the last row. It only has
  // to be attached, since a row far down needn't be visible.
  await page
    .locator('match-row')
    .nth(world.live - 1)
    .waitFor({ state: 'attached' });
  await page.waitForLoadState('networkidle');
}

/** Takes the first odds of coming matches, with all combinations of them. */
async function openSystem(page: Page, count: number): Promise<void> {
  // Selections and matches are both taken from this one list, so they stand in the same order in
  // the address. Each match needs a first market with a first selection.
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_pre).slice(0, count);
  const selections = matches.map(({ markets }) => markets[0]!.selections[0]!.selection_id);
  await page.goto(
    `/br/?addSelections=${selections.join()}&forMatches=${matches.map((match) => match.match_id).join()}`,
  );
  await openBetslip(page);
  await page
    .locator('bet-row')
    .nth(count - 1)
    .waitFor();
  await page.getByRole('button', { name: 'Sistema' }).click();
  // One box for each size of combination: for eight selections 8 + 28 + 56 + 70 + 56 + 28 + 8 + 1
  // = 255. A box that is already ticked stays so.
  for (const size of await page.locator('.system').getByRole('checkbox').all()) {
    await size.check();
  }
}

/** The page of a bet, which has so many combinations in place of its own. */
async function openPlacedSystem(page: Page, count: number): Promise<void> {
  const uuid = 'K0000880103';
  // Has to be in place before the page is opened, or the first request would pass by it. The real
  // answer is fetched, and only its bets are replaced.
  await page.route(`**/details/${uuid}`, async (route) => {
    const bet = (await (await route.fetch()).json()) as { bets: object[] };
    // Copies of the last bet, which differ in their id alone: 0 to 69 for a count of 70.
    const bets = Array.from({ length: count }, (_, id) => ({ ...bet.bets.at(-1), id }));
    await route.fulfill({ json: { ...bet, bets } });
  });
  await page.goto(`/br/minhas-apostas/${uuid}/`);
  await page.locator('my-bets-bet-item').first().waitFor();
  await page.waitForLoadState('networkidle');
}

/** Looks for the place beforehand, so that the search is no part of the measurement. */
async function prepareTap(page: Page, element: Locator): Promise<() => Promise<void>> {
  // An element that isn't visible has no box, and the visit fails here. The point is fixed from
  // now on, so nothing may move the element before the tap: a box at x = 20 with a width of 100 is
  // tapped at 70.
  const { x, y, width, height } = (await element.boundingBox())!;
  return () => page.touchscreen.tap(x + width / 2, y + height / 2);
}

/** Opens the home page, lets `prepare` bring it to the moment, and measures what its answer does. */
async function visitHome(prepare: (page: Page) => Promise<() => Promise<void>>): Promise<number> {
  // A context of its own for each visit, so that neither cache nor storage of the one before makes
  // this one quicker.
  const context = await browser.newContext({ baseURL: operator.address, ...profileOptions() });
  await context.addInitScript(confirmSwipeHint);
  const page = await context.newPage();
  await page.goto('/br/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.waitForLoadState('networkidle');
  const act = await prepare(page);
  const { longestTask } = await traceMainThread(page, async () => {
    await act();
    // The act can be over before the page has drawn its answer, so the trace goes on for three
    // seconds.
    await page.waitForTimeout(drawingMs);
  });
  await context.close();
  return slowdown * longestTask;
}
