import { ElementRef } from '@angular/core';
import { Event as RouterEvent, NavigationEnd } from '@angular/router';
import {
  catchError,
  defer,
  delay,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  MonoTypeOperatorFunction,
  Observable,
  OperatorFunction,
  scan,
} from 'rxjs';
import { deepEqual, EntryWith, FieldOf, pluck, toggleInArray, uniqueByProperty } from './pure-utils';
import { isDefined } from './value-tests';

export function filterDefined<T>(): OperatorFunction<T | undefined, T> {
  return filter(isDefined<T>);
}

/** Whether each click has hit something outside the element. */
export function clickedOutside(element: ElementRef<Node>): OperatorFunction<Event, boolean> {
  return map(({ target }) => target instanceof Node && !element.nativeElement.contains(target));
}

/** Merges each record into the ones before; a missing value starts again with an empty record. */
export function accumulateObject<T extends object>(source: Observable<T | null | undefined>): Observable<Partial<T>> {
  return source.pipe(scan((merged: Partial<T>, fields) => (fields ? { ...merged, ...fields } : {}), {}));
}

export function mapPluck<K extends PropertyKey>(field: K) {
  return <T extends EntryWith<K>>(source: Observable<readonly T[]>): Observable<FieldOf<T, K>[]> =>
    source.pipe(map((list) => pluck(list, field)));
}

export function mapUniqueBy<K extends PropertyKey>(field: K) {
  return <T extends EntryWith<K>>(source: Observable<readonly T[]>): Observable<NonNullable<T>[]> =>
    source.pipe(map((list) => list.filter(uniqueByProperty(field))));
}

export function mapFilter<T>(test: (entry: T, index: number, list: readonly T[]) => boolean) {
  return map((list: readonly T[]): T[] => list.filter(test));
}

/** Sorts the lists themselves, not copies. */
export function mapSort<T>(compare: (a: T, b: T) => number): MonoTypeOperatorFunction<T[]> {
  return map((list) => list.sort(compare));
}

/** Sorts the lists themselves, not copies, by a field that holds numbers. */
export function mapSortBy<K extends PropertyKey>(field: K) {
  return <T extends Readonly<Record<K, number>>>(source: Observable<T[]>): Observable<T[]> =>
    source.pipe(mapSort((a, b) => a[field] - b[field]));
}

export function mapSlice<T>(count: number): OperatorFunction<readonly T[], T[]> {
  return map((list) => list.slice(0, count));
}

/** Cuts a list of lists to `count` entries in all. Empty lists always stay. */
export function mapLimitTotalLength<T>(count: number): OperatorFunction<readonly (readonly T[])[], T[][]> {
  return map((lists) => {
    let left = count;
    const taken: T[][] = [];
    for (const list of lists) {
      if (left > 0 || list.length === 0) {
        taken.push(list.slice(0, left));
        left -= Math.min(left, list.length);
      }
    }
    return taken;
  });
}

/** Keeps one list, in which each value is switched on or off. */
export function scanToggle<T>(): OperatorFunction<T, T[]> {
  return (source) => defer(() => source.pipe(scan(toggleInArray<T>, [])));
}

/** Of the entries that share a value of the field, the last stays. */
export function mapKeyBy<K extends PropertyKey>(field: K) {
  return <T extends Readonly<Record<K, PropertyKey>>>(source: Observable<readonly T[]>) =>
    source.pipe(
      map((list) => Object.fromEntries(list.map((entry) => [entry[field], entry])) as Partial<Record<T[K], T>>),
    );
}

export function filterNotEmpty<T extends readonly unknown[]>(): OperatorFunction<T | null | undefined, T> {
  return filter((list): list is T => !!list?.length);
}

export function mapEquals<T>(value: T): OperatorFunction<T, boolean> {
  return map((other) => other === value);
}

export function filterEquals<T>(value: T): MonoTypeOperatorFunction<T> {
  return filter((other) => other === value);
}

/** Ends quietly when the stream fails, and passes only truthy values. */
export function catchToEmpty<T>(): OperatorFunction<T, NonNullable<T>> {
  return (source) =>
    source.pipe(
      catchError(() => EMPTY),
      filter((value): value is NonNullable<T> => !!value),
    );
}

/** Delivers each value after the current turn of the event loop. */
export function delayZero<T>(): MonoTypeOperatorFunction<T> {
  return delay(0);
}

export function distinctByLength<T extends readonly unknown[]>(): MonoTypeOperatorFunction<T> {
  return distinctUntilChanged((a, b) => a.length === b.length);
}

export function distinctDeep<T>(): MonoTypeOperatorFunction<T> {
  return distinctUntilChanged((a, b) => deepEqual(a, b));
}

export function filterTruthyOrZero<T>(): OperatorFunction<T, NonNullable<T>> {
  return filter((value): value is NonNullable<T> => !!value || value === 0);
}

/** Whether the element is in view, at each change that the browser reports. */
export function intersectionVisible(element: Element, options?: IntersectionObserverInit): Observable<boolean> {
  return new Observable((subscriber) => {
    const observer = new IntersectionObserver(
      (entries) => subscriber.next(entries.at(-1)?.isIntersecting ?? false),
      options,
    );
    observer.observe(element);
    return () => observer.disconnect();
  });
}

export function filterNavigationEnd(source: Observable<RouterEvent>): Observable<NavigationEnd> {
  return source.pipe(filter((event) => event instanceof NavigationEnd));
}
