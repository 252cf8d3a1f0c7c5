/*
 * Sends codes through withoutRepeats on a fake clock, which also drives Date.now, and checks which
 * of them count.
 */
import { Subject } from 'rxjs';
import { withoutRepeats } from './without-repeats';

it('counts coupons that lie side by side before the camera once each, and again after they were away', () => {
  vi.useFakeTimers();
  const seen$ = new Subject<string>();
  const counted: string[] = [];
  seen$.pipe(withoutRepeats()).subscribe((code) => counted.push(code));
  // Codes come 300 ms apart. A is away for 1200 ms at most and counts once; the last B follows a
  // gap of more than 2000 ms and counts again.
  for (const code of 'ABABBBAAAAAAAAAAB') {
    seen$.next(code);
    vi.advanceTimersByTime(300);
  }
  expect(counted.join('')).toBe('ABB');
  vi.useRealTimers();
});
