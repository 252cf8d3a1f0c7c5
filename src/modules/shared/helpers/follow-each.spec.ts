import { finalize, NEVER, startWith, Subject } from 'rxjs';
import { followEach } from './follow-each';

it('follows what is new in the list, leaves what is gone, and keeps the rest', () => {
  const keys$ = new Subject<string[]>();
  const log: string[] = [];
  const subscription = keys$
    .pipe(
      followEach((key) =>
        NEVER.pipe(
          startWith(`+${key}`),
          finalize(() => log.push(`-${key}`)),
        ),
      ),
    )
    .subscribe((message) => log.push(message));
  keys$.next(['a', 'b', 'a']);
  keys$.next(['c', 'b']);
  expect(log).toEqual(['+a', '+b', '-a', '+c']);
  subscription.unsubscribe();
  expect(log.slice(4)).toEqual(['-b', '-c']);
  expect(keys$.observed).toBe(false);
});
