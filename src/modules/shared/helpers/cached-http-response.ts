import { AsyncSubject, catchError, map, MonoTypeOperatorFunction, of, share, take, timer } from 'rxjs';

type Outcome<T> = { readonly value: T } | { readonly error: unknown };

/**
 * Shares one request, and its outcome for `window` milliseconds after the answer. A failure is kept like an answer.
 * Each subscriber takes one outcome; a request that nobody waits for any more is dropped.
 * The cache belongs to the built stream: keep that stream to use it again.
 */
export function cachedHttpResponse<T>(window: number): MonoTypeOperatorFunction<T> {
  return (request) =>
    request.pipe(
      take(1),
      map((value): Outcome<T> => ({ value })),
      catchError((error: unknown) => of<Outcome<T>>({ error })),
      // An `AsyncSubject` hands the outcome out once the request has completed. So the last subscriber
      // leaves a completed request, which only the timer forgets.
      share({
        connector: () => new AsyncSubject<Outcome<T>>(),
        resetOnRefCountZero: true,
        resetOnComplete: () => timer(window),
      }),
      map((outcome) => {
        if ('error' in outcome) {
          throw outcome.error;
        }
        return outcome.value;
      }),
    );
}
