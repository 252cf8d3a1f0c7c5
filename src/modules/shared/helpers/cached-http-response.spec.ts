import { HttpErrorResponse } from '@angular/common/http';
import { delay, finalize, mergeMap, Observable, of, throwError, timer } from 'rxjs';
import { cachedHttpResponse } from './cached-http-response';

describe('cachedHttpResponse', () => {
  let requests: number;
  let dropped: number;

  beforeEach(() => {
    vi.useFakeTimers();
    requests = 0;
    dropped = 0;
  });
  afterEach(() => vi.useRealTimers());

  function request(answer: (count: number) => Observable<string>): Observable<string> {
    return timer(100).pipe(
      mergeMap(() => answer(++requests)),
      finalize(() => dropped++),
      cachedHttpResponse(5000),
    );
  }

  function ask(stream: Observable<string>): unknown[] {
    const seen: unknown[] = [];
    stream.subscribe({
      next: (value) => seen.push(value),
      error: (error: unknown) => seen.push(error),
      complete: () => seen.push('end'),
    });
    return seen;
  }

  it('asks again only when the answer is older than its window', () => {
    const stream = request((count) => of(`answer ${count}`));
    const together = [ask(stream), ask(stream)];
    vi.advanceTimersByTime(100);
    expect(together).toEqual([
      ['answer 1', 'end'],
      ['answer 1', 'end'],
    ]);
    vi.advanceTimersByTime(4999);
    expect(ask(stream)).toEqual(['answer 1', 'end']);
    vi.advanceTimersByTime(1);
    const late = ask(stream);
    expect(late).toEqual([]);
    vi.advanceTimersByTime(100);
    expect(late).toEqual(['answer 2', 'end']);
  });

  it('keeps a failure like an answer, whatever failed', () => {
    for (const error of [new HttpErrorResponse({ status: 500 }), new TypeError('unreadable answer')]) {
      requests = 0;
      const stream = request(() => throwError(() => error));
      const first = ask(stream);
      vi.advanceTimersByTime(1100);
      expect([first, ask(stream), requests]).toEqual([[error], [error], 1]);
    }
  });

  it('drops a request that nobody waits for any more', () => {
    const stream = request(() => of('slow').pipe(delay(1000)));
    const one = stream.subscribe();
    const other = stream.subscribe();
    vi.advanceTimersByTime(500);
    one.unsubscribe();
    expect(dropped).toBe(0);
    other.unsubscribe();
    expect(dropped).toBe(1);
    const next = ask(stream);
    vi.advanceTimersByTime(1100);
    expect([next, requests]).toEqual([['slow', 'end'], 2]);
  });
});
