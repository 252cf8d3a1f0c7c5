import type { Page } from 'playwright-core';
import type { Controls } from '../../e2e/controls';
import { percentile } from '../report';

export const changesPerSecond = 1000;
export const seconds = 30;

/** The first second may hold one long frame, in which the page takes up the work. */
const startMs = 1000;
/** By then each match has changed once: what the page keeps of that is no growth. */
const warmUpSeconds = 3;
const restMs = 5000;

declare global {
  interface Window {
    /** See `probe.js`. */
    readonly probe: {
      readonly delays: number[];
      readonly longFrames: { readonly startTime: number; readonly duration: number }[];
      watch(selectionIds: readonly (string | number)[]): void;
    };
  }
}

export interface BurstFigures {
  /** Part of the time in which the main thread worked. */
  readonly busyShare: number;
  readonly longFrames: number;
  /** Milliseconds from the websocket to the screen, 95th percentile. */
  readonly delay: number;
  /** How much more memory is in use afterwards, as a part of what was in use before. */
  readonly heapGrowth: number;
}

/** Lets the odds move on a page that shows these selections. */
export async function measureBurst(
  page: Page,
  sandbox: Controls,
  selectionIds: readonly (string | number)[],
): Promise<BurstFigures> {
  const browser = await page.context().newCDPSession(page);
  // What other programs take of the processor doesn't count.
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  const metric = async (wanted: string): Promise<number> => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === wanted)?.value ?? NaN;
  };
  const usedHeap = async (): Promise<number> => {
    await browser.send('HeapProfiler.collectGarbage');
    return metric('JSHeapUsedSize');
  };

  await page.evaluate((ids) => window.probe.watch(ids), selectionIds);
  await sandbox.post('burst', { perSecond: changesPerSecond, seconds: warmUpSeconds });
  const heapBefore = await usedHeap();
  const begin = await page.evaluate(() => performance.now());
  const busyBefore = await metric('TaskDuration');
  await sandbox.post('burst', { perSecond: changesPerSecond, seconds });
  const busy = (await metric('TaskDuration')) - busyBefore;
  await page.waitForTimeout(restMs);
  // Read first: the collection of garbage is a long frame itself.
  const { delays, longFrames } = await page.evaluate(() => window.probe);
  const heapAfter = await usedHeap();

  return {
    busyShare: busy / seconds,
    longFrames: longFrames.filter(({ startTime }) => startTime > begin + startMs).length,
    delay: percentile(delays, 95),
    heapGrowth: heapAfter / heapBefore - 1,
  };
}
