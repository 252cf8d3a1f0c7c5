import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { MemoizedSelector, Store } from '@ngrx/store';
import { distinctUntilChanged, map, Observable, startWith, switchMap, take } from 'rxjs';
import { filterNavigationEnd } from '../../helpers/stream-operators';

/**
 * For a field: what the address says now, and then after each navigation. The store itself knows the next page while
 * this one still stands, and a screen that follows it shows for a moment what is meant for its successor.
 */
export function selectSettled<T>(selector: MemoizedSelector<object, T>): Observable<T> {
  const store = inject(Store);
  return inject(Router).events.pipe(
    filterNavigationEnd,
    map(() => undefined),
    startWith(undefined),
    switchMap(() => store.select(selector).pipe(take(1))),
    distinctUntilChanged(),
  );
}
