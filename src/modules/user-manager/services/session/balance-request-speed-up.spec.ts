/*
 * Fake time checks when a series asks and when it ends: two questions by 2.5 s, then six after the
 * second start, from 3.5 to 8.5 s.
 */
import { delay, of } from 'rxjs';
import { BalanceRequestSpeedUp } from './balance-request-speed-up';

it('asks six times in a row, and begins anew when it is started again', async () => {
  vi.useFakeTimers();
  const request = vi.fn(() => of(null).pipe(delay(100)));
  const speedUp = new BalanceRequestSpeedUp(request);
  speedUp.start();
  await vi.advanceTimersByTimeAsync(2500);
  expect(request).toHaveBeenCalledTimes(2);
  speedUp.start();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(request).toHaveBeenCalledTimes(8);
  vi.useRealTimers();
});
