/*
 * Checks the stream operators by running small fixed streams through them and comparing everything
 * that comes out. Most cases collect their results with `valuesOf`, which works only with streams
 * that finish at once. The failing stream is also driven by hand through a Subject, to see values
 * before the error.
 */
import { from, Observable, of, Subject, throwError, toArray } from 'rxjs';
import {
  accumulateObject,
  catchToEmpty,
  distinctByLength,
  distinctDeep,
  filterTruthyOrZero,
  mapKeyBy,
  mapLimitTotalLength,
  mapPluck,
  mapSortBy,
  mapUniqueBy,
  scanToggle,
} from './stream-operators';

/**
 * `toArray` emits only on completion, so a stream that is still open when this returns gives an
 * empty list.
 */
function valuesOf<T>(stream: Observable<T>): T[] {
  let values: T[] = [];
  stream.pipe(toArray()).subscribe((all) => (values = all));
  return values;
}

describe('stream operators', () => {
  it('mapLimitTotalLength cuts each list of lists afresh', () => {
    // With a limit of 5, the first list takes 3 and the second the remaining 2; [8] is dropped,
    // but the empty list stays. Sending the lists twice shows that the count starts again.
    const lists = [[1, 2, 3], [4, 5, 6, 7], [8], []];
    const cut = [[1, 2, 3], [4, 5], []];
    expect(valuesOf(of(lists, lists).pipe(mapLimitTotalLength(5)))).toEqual([cut, cut]);
  });

  it('accumulateObject and scanToggle keep their state to one subscription', () => {
    const merged = of({ a: 1 }, { b: 2 }, undefined, { a: 3 }).pipe(accumulateObject);
    const toggled = of(1, 2, 1).pipe(scanToggle());
    // A second subscription must not begin with what the first has gathered.
    for (let time = 0; time < 2; time++) {
      expect(valuesOf(merged)).toEqual([{ a: 1 }, { a: 1, b: 2 }, {}, { a: 3 }]);
      expect(valuesOf(toggled).at(-1)).toEqual([2]);
    }
  });

  it('read lists by a field', () => {
    const list = [
      { id: 2, name: 'b' },
      { id: 1, name: 'a' },
      { id: 2, name: 'c' },
    ];
    expect(valuesOf(of(list).pipe(mapPluck('name')))).toEqual([['b', 'a', 'c']]);
    // The filter makes a new array, so sorting in place leaves `list` in order for the next check.
    expect(valuesOf(of(list).pipe(mapUniqueBy('id'), mapSortBy('id'), mapPluck('name')))).toEqual([['a', 'b']]);
    expect(valuesOf(of(list).pipe(mapKeyBy('id')))).toEqual([{ 1: list[1], 2: list[2] }]);
  });

  it('catchToEmpty ends a failing stream without a value', () => {
    const source = new Subject<number>();
    const seen: unknown[] = [];
    source.pipe(catchToEmpty()).subscribe({ next: (value) => seen.push(value), complete: () => seen.push('end') });
    // The 0 is dropped because only truthy values pass.
    [1, 0, 2].forEach((value) => source.next(value));
    source.error(new Error('lost'));
    expect(seen).toEqual([1, 2, 'end']);
    expect(valuesOf(throwError(() => new Error('lost')).pipe(catchToEmpty()))).toEqual([]);
  });

  it('drop what has not changed', () => {
    // [3, 4] goes because its length equals that of the list before, whatever it holds.
    expect(valuesOf(from([[1, 2], [3, 4], [5]]).pipe(distinctByLength()))).toEqual([[1, 2], [5]]);
    expect(valuesOf(of({ a: [1] }, { a: [1] }, { a: [2] }).pipe(distinctDeep()))).toEqual([{ a: [1] }, { a: [2] }]);
    expect(valuesOf(of(0, 5, '', null, false).pipe(filterTruthyOrZero()))).toEqual([0, 5]);
  });
});
