import { Observable, OperatorFunction, switchMap } from 'rxjs';
import { nextTask } from './next-task';

/**
 * Works through long lists a part in each task, so that a slow phone can draw and answer in between. A list of one part
 * passes at once. The next list takes the place of one that is still being worked on.
 */
export function mapInSteps<Item, Result>(
  size: number,
  map: (part: readonly Item[]) => readonly Result[],
): OperatorFunction<readonly Item[], Result[]> {
  return switchMap(
    (items) =>
      new Observable<Result[]>((subscriber) => {
        const work = async () => {
          const results: Result[] = [];
          for (let start = 0; start < items.length; start += size) {
            if (start > 0) {
              await nextTask();
            }
            if (subscriber.closed) {
              return;
            }
            results.push(...map(items.slice(start, start + size)));
          }
          subscriber.next(results);
          subscriber.complete();
        };
        work().catch((error: unknown) => subscriber.error(error));
      }),
  );
}
