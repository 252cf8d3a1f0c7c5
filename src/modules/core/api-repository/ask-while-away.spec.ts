import { Subject } from 'rxjs';
import { askWhileAway } from './ask-while-away';

const closed$ = new Subject<void>();
const reopened$ = new Subject<void>();
let asked: number[];

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  vi.spyOn(Math, 'random').mockReturnValue(0);
  asked = [];
  const subscription = askWhileAway({ closed$, reopened$ }).subscribe(() => asked.push(Date.now() / 1000));
  return () => subscription.unsubscribe();
});

afterEach(() => {
  vi.useRealTimers();
});

it('asks soon after the loss, then more and more seldom, until the connection is back', () => {
  vi.advanceTimersByTime(5000);
  expect(asked).toEqual([]);
  closed$.next();
  vi.advanceTimersByTime(50_000);
  expect(asked).toEqual([7, 11, 19, 35, 51]);
  reopened$.next();
  vi.advanceTimersByTime(60_000);
  expect(asked).toHaveLength(5);
  closed$.next();
  vi.advanceTimersByTime(2000);
  expect(asked).toHaveLength(6);
});

it('asks as seldom where connections open for moments only', () => {
  for (let second = 0; second < 40; second++) {
    closed$.next();
    vi.advanceTimersByTime(900);
    reopened$.next();
    vi.advanceTimersByTime(50);
    closed$.next();
    vi.advanceTimersByTime(50);
  }
  expect(asked).toEqual([2, 6, 14, 30]);
});

it('asks one after the other when many apps have lost the same server', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  closed$.next();
  vi.advanceTimersByTime(2000);
  expect(asked).toEqual([]);
  vi.advanceTimersByTime(5000);
  expect(asked).toEqual([2.5, 6.5]);
});
