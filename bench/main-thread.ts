import type { Page } from 'playwright-core';

interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  /** Microseconds of the processor: what other programs take of it doesn't count. */
  readonly tdur?: number;
  readonly args: { readonly name?: string };
}

/** Milliseconds. */
export interface Work {
  readonly longestTask: number;
  readonly allTasks: number;
}

/** What the main thread of the page does while `act` runs. */
export async function traceMainThread(page: Page, act: () => Promise<unknown>): Promise<Work> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['-*', 'toplevel'] });
  await act();
  const { traceEvents: events } = JSON.parse(String(await browser.stopTracing())) as {
    traceEvents: readonly TraceEvent[];
  };
  const threadOf = ({ pid, tid }: TraceEvent): string => `${pid} ${tid}`;
  const pages = new Set(events.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf));
  const durations = events
    .filter((event) => event.name.endsWith('RunTask') && pages.has(threadOf(event)))
    .map(({ tdur = 0 }) => tdur / 1000);
  return { longestTask: Math.max(...durations), allTasks: durations.reduce((sum, duration) => sum + duration, 0) };
}
