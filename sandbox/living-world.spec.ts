/*
 * Checks the world's clock against a faked machine clock, which the hooks set to a fixed moment
 * before a test and give back afterwards.
 */
import { LivingWorld } from './living-world';

const start = Date.UTC(2026, 4, 16, 19);

beforeEach(() => vi.useFakeTimers({ now: start }));
afterEach(() => vi.useRealTimers());

it('goes on with the machine after a jump ahead and after a pause of the machine', () => {
  const living = new LivingWorld({ now: start, live: 1, markets: 3, moving: true });
  living.advance(600);
  vi.advanceTimersByTime(2000);
  expect(living.now).toBe(start + 602_000);

  vi.setSystemTime(start + 32_000);
  vi.advanceTimersByTime(1000);
  // The next tick finds 31 whole seconds gone since the last one and adds them to 602.
  expect(living.now).toBe(start + 633_000);
  living.stop();
});

it('stands still when it is not told to move', () => {
  const living = new LivingWorld({ now: start, live: 1, markets: 3 });
  vi.advanceTimersByTime(5000);

  expect(living.world.now).toBe(start);
});
