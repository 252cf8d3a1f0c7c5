/*
 * Checks that a list of at most one part comes out synchronously, and that a longer one gives way
 * to its successor between two parts.
 */
import { Subject } from 'rxjs';
import { mapInSteps } from './map-in-steps';

describe('mapInSteps', () => {
  const parts: number[][] = [];
  const results: (readonly number[])[] = [];
  const lists$ = new Subject<readonly number[]>();

  beforeEach(() => [parts, results].forEach((list) => (list.length = 0)));

  it('passes short lists at once, and works on long ones part by part until the next list comes', async () => {
    const listener = lists$
      .pipe(mapInSteps(2, (part) => (parts.push([...part]), part.map((item) => 10 * item))))
      .subscribe((list) => results.push(list));
    lists$.next([]);
    lists$.next([1, 2]);
    expect(results).toEqual([[], [10, 20]]);

    lists$.next([1, 2, 3, 4, 5]);
    // The first part of the long list is mapped before the first wait, so it is here already,
    // without a result.
    expect(parts).toEqual([
      [1, 2],
      [1, 2],
    ]);
    lists$.next([6, 7, 8]);
    await vi.waitFor(() => expect(results).toHaveLength(3));
    expect(results.at(-1)).toEqual([60, 70, 80]);
    // 3, 4 and 5 were never mapped.
    expect(parts.slice(2)).toEqual([[6, 7], [8]]);
    listener.unsubscribe();
  });
});
