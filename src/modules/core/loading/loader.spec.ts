/*
 * Drives a real `Loader` on fake timers and counts the requests it sends. `request` records each
 * one with a subject of its own, `answer` and `fail` settle the newest, and `refresh$` gives the
 * signals that a list may be outdated. The tests move the clock by hand, because the loader spaces
 * its requests in time.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, map, Observable, Subject } from 'rxjs';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { Loader } from './loader';

describe('Loader', () => {
  let refresh$: Subject<void>;
  /** The requests that have left; each waits for its answer. */
  let requests: { query: string; answer$: Subject<string> }[];
  let source: Loader;
  let failed: boolean;

  beforeEach(() => {
    vi.useFakeTimers();
    // One subject plays both refresh$ and offerRefresh$, so a signal reaches `follow` and
    // `followWithChannels` alike.
    refresh$ = new Subject();
    TestBed.configureTestingModule({
      providers: [Loader, { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } }],
    });
    requests = [];
    source = TestBed.inject(Loader);
    source.failed$.subscribe((value) => (failed = value));
  });
  afterEach(() => vi.useRealTimers());

  function request(query: string | void): Observable<string> {
    const answer$ = new Subject<string>();
    requests.push({ query: query ?? '', answer$ });
    return answer$;
  }

  // Completing matters as much as the value: the loader holds back a repeated request until the
  // current one has ended.
  function answer(text: string): void {
    const { answer$ } = requests.at(-1)!;
    answer$.next(text);
    answer$.complete();
  }

  function fail(status = 0): void {
    requests.at(-1)!.answer$.error(new HttpErrorResponse({ status }));
  }

  it('shares one request, and hands the last answer to late followers', () => {
    const packages$ = source.follow(request);
    const received: string[] = [];
    packages$.subscribe((text) => received.push(`first ${text}`));
    packages$.subscribe((text) => received.push(`second ${text}`));
    answer('A');
    packages$.subscribe((text) => received.push(`late ${text}`));
    expect(requests).toHaveLength(1);
    expect(received).toEqual(['first A', 'second A', 'late A']);
  });

  // The signal at 0 ms is held while A is unanswered, and leaves as the second request when A
  // completes at 3000 ms. The two signals after B fall into the two seconds that began then, so
  // they leave together as one request at 5000 ms.
  it('asks again after signals: one request at a time, one in two seconds, and always after the last signal', () => {
    source.follow(request).subscribe();
    refresh$.next();
    vi.advanceTimersByTime(3000);
    expect(requests).toHaveLength(1);

    answer('A');
    expect(requests).toHaveLength(2);
    answer('B');
    refresh$.next();
    refresh$.next();
    vi.advanceTimersByTime(1999);
    expect(requests).toHaveLength(2);
    vi.advanceTimersByTime(1);
    expect(requests).toHaveLength(3);
    answer('C');
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(3);
  });

  // An id that the answer before lacked leads to another request 3 seconds later. The repeated ab
  // brings none, bc brings one for c, and the last answer, c alone, brings none because nothing in
  // it is new.
  it('asks once more when the channels of new matches are open', () => {
    const requestMatches = () => request().pipe(map((ids) => ({ matches: [...ids].map((id) => ({ id })) })));
    source.followWithChannels(requestMatches).subscribe();
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(1);
    answer('ab');
    vi.advanceTimersByTime(3000);
    expect(requests).toHaveLength(2);
    answer('ab');
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(2);

    refresh$.next();
    answer('bc');
    vi.advanceTimersByTime(3000);
    expect(requests).toHaveLength(4);
    answer('c');
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(4);
  });

  it('waits after a failure while there was never an answer, and says so', () => {
    source.follow(request).subscribe();
    fail();
    expect(failed).toBe(true);
    vi.advanceTimersByTime(60_000);
    expect(requests).toHaveLength(1);

    source.retry();
    expect(failed).toBe(false);
    answer('A');
    expect(failed).toBe(false);
  });

  it('goes on saying so while it asks again by itself, until there is an answer', () => {
    source.follow(request).subscribe();
    fail();
    // Past the two-second interval the signal asks at once; sooner, it would be held back until
    // the interval ends.
    vi.advanceTimersByTime(2000);
    refresh$.next();
    expect([requests.length, failed]).toEqual([2, true]);
    // More may follow.
    requests[1]!.answer$.next('A');
    expect(failed).toBe(false);
  });

  describe('with an older answer', () => {
    const received: string[] = [];

    beforeEach(() => {
      // The array is shared by the tests of this block, so it is emptied before each.
      received.length = 0;
      source.follow(request).subscribe((text) => received.push(text));
      answer('A');
      vi.advanceTimersByTime(5000);
      refresh$.next();
    });

    it('repeats a failed request until it succeeds, without a word', () => {
      fail();
      vi.advanceTimersByTime(2000);
      fail(503);
      vi.advanceTimersByTime(4000);
      expect(failed).toBe(false);
      expect(requests).toHaveLength(4);

      const leftAt = performance.now();
      vi.advanceTimersByTime(1000);
      answer('B');
      expect(received).toEqual(['A', 'B']);
      // `askedAt` is when the successful attempt left, 11 seconds after the first request, and not
      // when B came a second later.
      expect(source.askedAt).toBe(leftAt);
      vi.advanceTimersByTime(60_000);
      expect(requests).toHaveLength(4);
    });

    it('leaves it at that when the server refuses it', () => {
      // A refusal isn't repeated, and A still answers the query, so no failure is reported; the
      // next signal asks again.
      fail(404);
      vi.advanceTimersByTime(60_000);
      expect(failed).toBe(false);
      expect(requests).toHaveLength(2);

      refresh$.next();
      answer('B');
      expect(received).toEqual(['A', 'B']);
    });
  });

  it('holds the content of an address only as long as the address, also when that of the next one fails', () => {
    const address$ = new BehaviorSubject('one');
    const received: (string | undefined)[] = [];
    source.followContent(request, address$).subscribe((text) => received.push(text));
    answer('A');
    vi.advanceTimersByTime(5000);
    refresh$.next();
    fail();
    expect([received, failed]).toEqual([[undefined, 'A'], false]);
    // The new address starts without an answer of its own, so a failure that was silent for the
    // first one is now reported, and A gives way to undefined.
    address$.next('two');
    fail();
    expect([received, failed]).toEqual([[undefined, 'A', undefined], true]);
    vi.advanceTimersByTime(2000);
    source.retry();
    answer('B');
    expect([received.at(-1), failed]).toEqual(['B', false]);
  });

  it('asks at once for a new query, in place of the one before', () => {
    const query$ = new BehaviorSubject('today');
    const received: string[] = [];
    source.follow(request, query$).subscribe((text) => received.push(text));
    // The switch drops the first request, so its subject is no longer observed, and the second
    // leaves without waiting for the interval.
    query$.next('tomorrow');
    expect(requests.map(({ query, answer$ }) => [query, answer$.observed])).toEqual([
      ['today', false],
      ['tomorrow', true],
    ]);
    answer('A');
    expect(received).toEqual(['A']);
  });
});
