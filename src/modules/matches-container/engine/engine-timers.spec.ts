import { Observable, OperatorFunction, Subject } from 'rxjs';
import {
  collectArrivedMatches,
  collectLoaded,
  collectMissingMatches,
  settleLoaded,
  throttleList,
} from './engine-timers';

describe('The engine’s timers', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  /** Sends each value at its time; returns what comes out, with its time. */
  function run<T>(operator: OperatorFunction<string, T>, values: readonly (readonly [at: number, value: string])[]) {
    const source$ = new Subject<string>();
    const start = Date.now();
    const received: [number, T][] = [];
    (source$ as Observable<string>).pipe(operator).subscribe((value) => received.push([Date.now() - start, value]));
    for (const [at, value] of values) {
      vi.advanceTimersByTime(start + at - Date.now());
      source$.next(value);
    }
    vi.advanceTimersByTime(5000);
    return received;
  }

  it.each([
    ['missing matches', collectMissingMatches, 1000],
    ['arrived matches', collectArrivedMatches, 250],
    ['loaded records', collectLoaded<string>, 10],
  ])('collect %s, each once, for a while after the first', (_name, collect, time) => {
    const values = [
      [0, 'a'],
      [time - 2, 'b'],
      [time - 1, 'a'],
      [time * 3, 'c'],
    ] as const;
    expect(run(collect(), values)).toEqual([
      [time, ['a', 'b']],
      [time * 4, ['c']],
    ]);
  });

  it('pass the first list of a burst at once and the last one after 250 ms', () => {
    const values = [
      [0, 'a'],
      [50, 'b'],
      [100, 'c'],
      [600, 'd'],
    ] as const;
    expect(run(throttleList(), values)).toEqual([
      [0, 'a'],
      [250, 'c'],
      [600, 'd'],
    ]);
  });

  it('pass a loader’s list 10 ms after its first change', () => {
    const values = [
      [0, 'a'],
      [9, 'b'],
    ] as const;
    expect(run(settleLoaded(), values)).toEqual([[10, 'b']]);
  });
});
