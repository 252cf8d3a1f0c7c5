import type { Page } from 'playwright-core';
import type { Controls } from './controls';

/** The time of a payout tells whose it may be. From now on the till's clock is half a minute ahead of the operator's. */
export async function setPayoutTime(page: Page, sandbox: Controls): Promise<void> {
  const { now } = await sandbox.post<{ now: number }>('time', { seconds: 0 });
  await page.evaluate((time) => {
    const { now: read } = Date;
    const ahead = time - read();
    Date.now = () => read() + ahead;
  }, now + 30_000);
}
