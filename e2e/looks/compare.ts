/*
 * Starts an operator for each of two folders, walks the same screens in both and writes a picture
 * of each pair that differs. Several loops in compareLooks take screens from one list; for each,
 * open prepares a page per folder and lookAt runs the steps on both. standStill delays each
 * picture until the page has settled, and a separate page, the judge, compares the two. Both sides
 * get the same time, and their order, before and then at hand, is kept throughout.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join, resolve } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { chromium, type Browser, type Page } from 'playwright-core';
import { confirmSwipeHint, launchOptions, openSession, profileOptions } from '../browser-options';
import { originOf } from '../offers';
import { layTogether } from './lay-together';
import { type Screen, type ScreenSize, scroll, SIZES } from './screens';

interface Pair {
  readonly name: string;
  /** So much of the picture differs, between 0 and 1. */
  readonly share: number;
  /** Why there is none. */
  readonly failure?: string;
}

const PAIRS = 'tmp/looks';
const OPERATOR = fileURLToPath(new URL('operator.ts', import.meta.url));
/** In milliseconds, between two looks at a page. */
const PAUSE = 250;
/** A page that has looked the same so often stands still. */
const STILL = 3;
/** Looks, after which its picture is taken all the same. */
const PATIENCE = 120;
/** What stands there until its page, list or dialog has come. */
const LOADING = '[aria-label="Carregando"], .sb-progress-bar-top.is-active';

/** In milliseconds: so long the lists of shop screens have moved in their pictures. */
const SEEN_FOR = 10_000;

/** Takes pictures of the app in that folder and of the one at hand, and keeps the pairs that differ. */
export async function compareLooks(before: string, { size, word }: Record<'size' | 'word', string>): Promise<void> {
  await rm(PAIRS, { recursive: true, force: true });
  await mkdir(PAIRS, { recursive: true });
  // Taken once for both operators, so that times on the screens don't differ by themselves.
  const now = Date.now();
  const origins = await Promise.all([before, resolve('.')].map((folder) => startOperator(folder, now)));
  const browser = await chromium.launch({ ...launchOptions, executablePath: process.env['LIGHT_CHROME_BIN'] });
  const judge = await browser.newPage();

  const pairs: Pair[] = [];
  const screens = Object.entries(SIZES)
    .filter(([name]) => !size || name === size)
    .flatMap(([name, of]) => of.screens.map((screen) => ({ ...screen, name: `${name}, ${screen.name}`, of })))
    .filter(({ name }) => name.includes(word));
  // The loops share the list. Nothing is awaited between taking a screen and the next loop's turn,
  // so no screen is taken twice.
  const lookAtAll = async (): Promise<void> => {
    for (let screen = screens.shift(); screen; screen = screens.shift()) {
      const visits = origins.map((origin) => open(browser, { origin, ...screen! }));
      pairs.push(...(await lookAt(await Promise.all(visits), judge, screen)));
    }
  };
  // At least two loops, otherwise one for every two processors: 16 give 8. A fraction is cut off,
  // so 5 give 2.
  await Promise.all(Array.from({ length: Math.max(2, availableParallelism() / 2) }, lookAtAll));

  // Failures have a share of 0, so they are kept by their message and come after the pairs that
  // differ.
  const changed = pairs.filter(({ share, failure }) => share > 0 || failure).sort((a, b) => b.share - a.share);
  for (const { name, share, failure } of changed) {
    console.log(failure ? `      ?  ${name}: ${failure}` : `${(100 * share).toFixed(1).padStart(5)} %  ${name}`);
  }
  const differing = changed.filter(({ failure }) => !failure).length;
  console.log(`${differing} of ${pairs.length} screens look different: see ${PAIRS}, before on the left.`);
}

/** It ends with this program. */
async function startOperator(folder: string, now: number): Promise<string> {
  // Both folders run the same operator.ts, but each with its own tsx, settings and working
  // directory.
  const program = join(folder, 'node_modules/tsx/dist/cli.mjs');
  const operator = spawn(process.execPath, [program, '--tsconfig', 'tsconfig.node.json', OPERATOR, String(now)], {
    cwd: folder,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  process.on('exit', () => operator.kill());
  // The first thing the operator prints is taken as its address, so it must print nothing before
  // it.
  const [address] = (await once(operator.stdout, 'data')) as [Buffer];
  return String(address).trim();
}

interface Visit {
  readonly origin: string;
  readonly user?: string;
  readonly of: ScreenSize;
}

async function open(browser: Browser, { origin, user, of }: Visit): Promise<Page> {
  const baseURL = originOf(origin, of.edition);
  const context = await browser.newContext({ baseURL, ...profileOptions(of.size), reducedMotion: 'reduce' });
  await context.addInitScript(confirmSwipeHint);
  context.setDefaultTimeout(60_000);
  const page = await context.newPage();
  if (user) {
    // The session has to be opened on the app's own origin, before the app itself starts. A plain
    // file from there is enough for that.
    await page.goto('/app-config.js');
    await page.evaluate(openSession, { login: user });
  }
  // Bound to the page, because the replacement still needs the original. Steps can then name bare
  // addresses, and the query of this screen size is added to each; standStill does the waiting
  // that goto leaves out.
  const goto = page.goto.bind(page);
  page.goto = (address) => goto(address + (of.query ?? ''), { waitUntil: 'domcontentloaded' });
  return page;
}

async function lookAt(pages: readonly Page[], judge: Page, { name, steps, scrolls }: Screen): Promise<readonly Pair[]> {
  // The first picture bears the screen's name alone, the second ends in 2. The scrolled ones come
  // last, as they start from where the steps have led.
  const views = [
    ...steps.map((step, index) => ({ view: index ? `${name} ${index + 1}` : name, step })),
    ...(scrolls
      ? [
          { view: `${name}, scrolled`, step: scroll(300) },
          { view: `${name}, at its end`, step: scroll(30_000) },
        ]
      : []),
  ];
  const pairs: Pair[] = [];
  try {
    for (const { view, step } of views) {
      const takePicture = async (page: Page): Promise<string> => {
        await step(page);
        await standStill(page);
        return (await page.screenshot()).toString('base64');
      };
      // Both pages take the step side by side, and the next one begins only after their pictures
      // are compared.
      const { share, picture } = await judge.evaluate(layTogether, await Promise.all(pages.map(takePicture)));
      pairs.push({ name: view, share });
      if (share > 0) {
        // In the order of the changes.
        const order = String(Math.round(10_000 * (1 - share))).padStart(5, '0');
        // The greater the change, the smaller the number: a share of 0.9 gives 01000 and one of
        // 0.25 gives 07500, so sorting by name puts the greatest first.
        await writeFile(
          `${PAIRS}/${order}-${view.replace(/[^\p{L}\p{N}]+/gu, '-')}.png`,
          Buffer.from(picture, 'base64'),
        );
      }
    }
  } catch (error) {
    // Later steps build on the one that failed, so the rest of this screen is left out. Pairs
    // compared before it are kept.
    const { message } = error as Error;
    pairs.push({ name: `${name}, picture ${pairs.length + 1}`, share: 0, failure: message.split('\n')[0] });
  }
  await Promise.all(pages.map((page) => page.context().close()));
  return pairs;
}

/** Waits until all answers are there, and nothing moves any more. */
async function standStill(page: Page): Promise<void> {
  await page.locator('.splash-loader:not(.is-loaded)').first().waitFor({ state: 'hidden' });
  // Some pages may never fall silent; after ten seconds the looks below decide alone.
  await page.waitForLoadState('networkidle', { timeout: 10_000 }).catch(() => undefined);
  let last = '';
  // Three matches in a row take four looks alike, about a second. With 120 looks of 250 ms it
  // gives up after some 30 seconds.
  for (let looks = 0, still = 0; looks < PATIENCE && still < STILL; looks++) {
    await setTimeout(PAUSE);
    await page.evaluate(holdLists, SEEN_FOR);
    const next = await page.evaluate(
      (loading) =>
        Array.from(document.querySelectorAll(loading)).some((part) => part.checkVisibility())
          ? ''
          : `${scrollY} ${document.body.innerText} ${document.querySelectorAll('*').length}`,
      LOADING,
    );
    // While something is loading the text is empty, which sets the count back to 0, even if two
    // such looks are equal.
    still = next && next === last ? still + 1 : 0;
    last = next;
  }
}

/** Runs in the page. Lists that move by themselves stand at the same place in both pictures. */
function holdLists(time: number): void {
  // Called at each look, as a list may have come since the last one. Animations without a duration
  // in numbers give NaN, which is never greater, so they are left alone.
  document
    .getAnimations()
    .filter(({ effect }) => Number(effect?.getComputedTiming().duration) > time)
    .forEach((animation) => {
      // Paused as well as moved, or the list would run on from there until the picture is taken.
      animation.pause();
      animation.currentTime = time;
    });
}
