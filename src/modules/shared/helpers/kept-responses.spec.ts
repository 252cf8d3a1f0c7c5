/*
 * Checks which requests are sent again and which are answered from what is kept. One cold request
 * serves for all keys and numbers its answers, so the number in an answer tells which sending it
 * came from. Time is faked, and each call of `ask` moves it on by 100 ms, which the expected ends
 * of the windows take into account.
 */
import { defer, finalize, mergeMap, Observable, of, throwError, timer } from 'rxjs';
import { KeepingRules, KeptResponses } from './kept-responses';

describe('KeptResponses', () => {
  let sent: number;
  let dropped: number;
  let fails: boolean;

  beforeEach(() => {
    vi.useFakeTimers();
    sent = dropped = 0;
    fails = false;
  });
  afterEach(() => vi.useRealTimers());

  // `fails` is read when the timer ends, not when the request is sent. `dropped` also counts
  // requests that have completed or failed.
  const request = defer(() => {
    const number = ++sent;
    return timer(100).pipe(
      mergeMap(() => (fails ? throwError(() => `failure ${number}`) : of(`answer ${number}`))),
      finalize(() => dropped++),
    );
  });

  function ask(stream: Observable<string>): string[] {
    const seen: string[] = [];
    stream.subscribe({ next: (value) => seen.push(value), error: (error: string) => seen.push(error) });
    vi.advanceTimersByTime(100);
    return seen;
  }

  function createResponses(rules?: KeepingRules) {
    const responses = new KeptResponses<string, string>(rules);
    return {
      get: (key = 'a') => ask(responses.get(key, request)),
      refresh: () => ask(responses.refresh('a', request)),
      responses,
    };
  }

  it('keeps each answer for its window', () => {
    const { get } = createResponses({ window: 5000 });
    expect([get('a'), get('b'), get('a')]).toEqual([['answer 1'], ['answer 2'], ['answer 1']]);
    // Answer 1 came at 100 ms and serves until 5100. The next `get` starts at 5000 and itself
    // moves the time to 5100, where the timer forgets the answer.
    vi.advanceTimersByTime(4700);
    expect(get('a')).toEqual(['answer 1']);
    expect(get('a')).toEqual(['answer 3']);
  });

  it('keeps no answer over the sleep of a phone, in which timers stand still', () => {
    const { get, refresh } = createResponses({ window: 5000 });
    // Moves the clock by an hour without letting a timer end, so only the comparison with
    // `Date.now()` can find the answer outdated.
    const sleep = () => vi.setSystemTime(Date.now() + 3_600_000);
    get();
    sleep();
    expect([get(), get()]).toEqual([['answer 2'], ['answer 2']]);
    refresh();
    sleep();
    expect(get()).toEqual(['answer 4']);
    // The timers of the former answers end now.
    vi.advanceTimersByTime(4800);
    expect(get()).toEqual(['answer 4']);
  });

  it('keeps an answer for good when there is no window', () => {
    const { get } = createResponses();
    get();
    vi.advanceTimersByTime(10 ** 9);
    expect(get()).toEqual(['answer 1']);
  });

  it.each<[boolean, string]>([
    [true, 'failure 1'],
    [false, 'answer 2'],
  ])('keeps failures: %s', (keepFailures, next) => {
    const { get } = createResponses({ window: 5000, keepFailures });
    fails = true;
    expect(get()).toEqual(['failure 1']);
    fails = false;
    expect(get()).toEqual([next]);
    vi.advanceTimersByTime(5000);
    // `sent` is read after `get` has run: 2 where the failure was kept, 3 where it wasn't.
    expect(get()).toEqual([`answer ${sent}`]);
  });

  it('shares a running request, and drops it when nobody waits any more', () => {
    const { responses, get } = createResponses({ window: 5000 });
    const waiting = [1, 2].map(() => responses.get('a', request).subscribe());
    waiting[0]!.unsubscribe();
    expect([sent, dropped]).toEqual([1, 0]);
    waiting[1]!.unsubscribe();
    expect([sent, dropped]).toEqual([1, 1]);
    expect(get()).toEqual(['answer 2']);
  });

  it('replaces an answer by a fresh one, and only by an answer', () => {
    const { get, refresh } = createResponses({ window: 5000 });
    get();
    fails = true;
    expect([refresh(), get()]).toEqual([['failure 2'], ['answer 1']]);
    fails = false;
    expect([refresh(), get()]).toEqual([['answer 3'], ['answer 3']]);
    // Answer 3 came at 400 ms, and it is 500 now: its window ends at 5400, counted from the
    // refresh.
    vi.advanceTimersByTime(4900);
    expect(get()).toEqual(['answer 4']);
  });
});
