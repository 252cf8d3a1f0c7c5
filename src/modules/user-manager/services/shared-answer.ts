import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { MonoTypeOperatorFunction, pipe, timeout } from 'rxjs';

/** A server that stays silent for so long counts as one that fails: else all who ask later would wait with the first. */
const ANSWER_LIMIT = 30_000;

/** One request for all who ask before its answer, and for so many milliseconds after it. */
export function sharedAnswer<Answer>(time: number): MonoTypeOperatorFunction<Answer> {
  return pipe(timeout(ANSWER_LIMIT), cachedHttpResponse(time));
}
