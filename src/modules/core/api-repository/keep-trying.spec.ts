import { defer, Subject, throwError } from 'rxjs';
import { keepTrying } from './keep-trying';

it('asks soon at first, then more seldom, and at once when it is told to', async () => {
  vi.useFakeTimers();
  const attempts: number[] = [];
  const again$ = new Subject<void>();
  const request$ = defer(() => {
    attempts.push(performance.now());
    return throwError(() => new Error('offline'));
  });
  const subscription = request$.pipe(keepTrying(again$)).subscribe();
  const seconds = () => attempts.map((time) => (time - attempts[0]!) / 1000);

  vi.advanceTimersByTime(50_000);
  expect(seconds()).toEqual([0, 2, 6, 14, 30, 46]);
  again$.next();
  expect(seconds().at(-1)).toBe(50);
  vi.advanceTimersByTime(15_000);
  expect(attempts).toHaveLength(7);

  subscription.unsubscribe();
  vi.useRealTimers();
});
