import { forkJoin, map, Observable, of } from 'rxjs';

/** Sends all requests together and gives one list, in the order of the requests. Without any it is empty. */
export function concatAnswers<T>(requests: readonly Observable<readonly T[]>[]): Observable<T[]> {
  return requests.length > 0 ? forkJoin(requests).pipe(map((answers) => answers.flat())) : of([]);
}
