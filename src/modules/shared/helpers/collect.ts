import { auditTime, buffer, connect, map, OperatorFunction } from 'rxjs';

/** What arrives within `time` ms of the first value, each value once. */
export function collect<T>(time: number): OperatorFunction<T, T[]> {
  return connect((values$) =>
    values$.pipe(
      buffer(values$.pipe(auditTime(time))),
      map((values) => [...new Set(values)]),
    ),
  );
}
