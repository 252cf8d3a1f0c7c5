import { MonoTypeOperatorFunction } from 'rxjs';
import { KeptResponses } from './kept-responses';

/**
 * Shares one request, and its outcome for `window` milliseconds after the answer. A failure is kept like an answer.
 * Each subscriber takes one outcome; a request that nobody waits for any more is dropped.
 * The cache belongs to the built stream: keep that stream to use it again.
 */
export function cachedHttpResponse<T>(window: number): MonoTypeOperatorFunction<T> {
  return (request) => new KeptResponses<'request', T>({ window, keepFailures: true }).get('request', request);
}
