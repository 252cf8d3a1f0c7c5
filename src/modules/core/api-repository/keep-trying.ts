import { HttpErrorResponse } from '@angular/common/http';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { fromEvent, merge, MonoTypeOperatorFunction, Observable, retry, throwError, timer } from 'rxjs';

/** In milliseconds: the pause after the first failure, which doubles with each further one, and the longest. */
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 16_000;

/** How long to wait before the next try. */
export function pauseAfter(failures: number): number {
  return Math.min(FIRST_PAUSE * 2 ** (failures - 1), LONGEST_PAUSE);
}

/**
 * Repeats a failed request until it has an answer, for what a list can't do without: soon at first, then more seldom,
 * so that an operator in trouble isn't kept there, and at once for each signal of `again$`: when the network is back,
 * unless told otherwise. A failure that can't be mended by another try is passed on.
 */
export function keepTrying<Answer>(
  again$: Observable<unknown> = fromEvent(window, 'online'),
  canBeMended: (error: unknown) => boolean = () => true,
): MonoTypeOperatorFunction<Answer> {
  return retry({
    delay: (error, failures) =>
      canBeMended(error) ? merge(again$, timer(pauseAfter(failures))) : throwError(() => error),
  });
}

/** The same for what completes a list: it goes without what the server refuses, or nobody can read. */
export function keepTryingUnlessRefused<Answer>(again$?: Observable<unknown>): MonoTypeOperatorFunction<Answer> {
  return (answer$) =>
    answer$.pipe(
      keepTrying(again$, (error) => error instanceof HttpErrorResponse && !isRefusal(error)),
      catchToEmpty(),
    );
}

/** Whether the server has answered, and would answer the same again. */
export function isRefusal(error: unknown): boolean {
  return error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
}
