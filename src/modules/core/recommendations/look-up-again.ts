import {
  catchError,
  concat,
  distinctUntilChanged,
  merge,
  MonoTypeOperatorFunction,
  Observable,
  of,
  retry,
  throwError,
  timer,
} from 'rxjs';

/** Milliseconds between a failure and the next attempt. */
const REPEAT_INTERVAL = 5000;
const REPEATS = 3;

/**
 * Repeats a failed look-up: three times by itself, and each time that `refresh$` tells that the offer may be reached
 * again.
 */
export function repeatFailed<Answer>(refresh$: Observable<void>): MonoTypeOperatorFunction<Answer> {
  return retry({ delay: (_, failures) => (failures > REPEATS ? refresh$ : merge(refresh$, timer(REPEAT_INTERVAL))) });
}

/** The same, with `missing` in place of the answer for the moment. */
export function lookUpAgain<Answer>(missing: Answer, refresh$: Observable<void>): MonoTypeOperatorFunction<Answer> {
  return (answer$) =>
    answer$.pipe(
      catchError((error: unknown) =>
        concat(
          of(missing),
          throwError(() => error),
        ),
      ),
      repeatFailed(refresh$),
      distinctUntilChanged(),
    );
}
