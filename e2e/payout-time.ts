import type { Controls } from './controls';

/** The time of a payout tells whose it may be, and the operator's clock stands still: now it is a little ahead. */
export async function setPayoutTime(sandbox: Controls): Promise<void> {
  const { now } = await sandbox.post<{ now: number }>('time', { seconds: 0 });
  await sandbox.post('time', { seconds: (Date.now() - now) / 1000 + 30 });
}
