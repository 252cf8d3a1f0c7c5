import { filter, interval, merge, NEVER, Observable, pairwise, switchMap } from 'rxjs';

/** How often a list without matches looks for new ones, in milliseconds. */
const EMPTY_LIST_INTERVAL = 60_000;

/**
 * When a list that takes in no matches by itself needs new ones: one of its sports has none left, or the whole list.
 * `sports$` gives the ids of the sports that it has, at each change.
 */
export function sportsRunOut(sports$: Observable<ReadonlySet<number>>): Observable<unknown> {
  return merge(
    sports$.pipe(
      pairwise(),
      filter(([former, sports]) => [...former].some((id) => !sports.has(id))),
    ),
    sports$.pipe(switchMap(({ size }) => (size > 0 ? NEVER : interval(EMPTY_LIST_INTERVAL)))),
  );
}
