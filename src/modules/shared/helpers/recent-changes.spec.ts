/*
 * Follows two records past the two minutes for which a change is kept. The timers are faked first,
 * because the constructor already reads `performance.now()`.
 */
import { RecentChanges } from './recent-changes';

it('keeps the last change of each record, as long as an answer may be on its way', () => {
  vi.useFakeTimers();
  const changes = new RecentChanges<string>();
  const start = performance.now();
  changes.add('a', 'open');
  changes.add('b', 'open');
  vi.advanceTimersByTime(60_000);
  changes.add('a', 'closed');
  expect(Object.fromEntries(changes.since(start - 1))).toEqual({ a: 'closed', b: 'open' });
  expect([...changes.since(start)]).toEqual([['a', 'closed']]);

  vi.advanceTimersByTime(60_000);
  // Adding cleans up: b is 120 seconds old and goes, a was renewed 60 seconds ago.
  changes.add('c', 'open');
  expect([...changes.since(start - 1).keys()]).toEqual(['a', 'c']);
  vi.useRealTimers();
});
