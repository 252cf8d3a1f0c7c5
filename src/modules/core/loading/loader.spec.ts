import { TestBed } from '@angular/core/testing';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import { Loader } from './loader';

describe('Loader', () => {
  const refresh$ = new Subject<void>();
  /** The requests that have left; each waits for its answer. */
  let requests: { query: string; answer$: Subject<string> }[];
  let source: Loader;
  let failed: boolean;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [Loader, { provide: OfferRefreshService, useValue: { refresh$ } }],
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

  function answer(text: string): void {
    const { answer$ } = requests.at(-1)!;
    answer$.next(text);
    answer$.complete();
  }

  function fail(): void {
    requests.at(-1)!.answer$.error(new Error('offline'));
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

  it('asks once more when the channels of the first answer are open', () => {
    source.followWithChannels(request).subscribe();
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(1);
    answer('A');
    vi.advanceTimersByTime(3000);
    expect(requests).toHaveLength(2);
    answer('B');
    vi.advanceTimersByTime(10_000);
    expect(requests).toHaveLength(2);
  });

  it('says that it failed only while there was never an answer, and goes on', () => {
    const received: string[] = [];
    source.follow(request).subscribe((text) => received.push(text));
    fail();
    expect(failed).toBe(true);

    vi.advanceTimersByTime(5000);
    source.retry();
    expect(failed).toBe(false);
    answer('A');
    vi.advanceTimersByTime(5000);
    refresh$.next();
    fail();
    expect(failed).toBe(false);
    vi.advanceTimersByTime(5000);
    refresh$.next();
    answer('B');
    expect(received).toEqual(['A', 'B']);
  });

  it('asks at once for a new query, in place of the one before', () => {
    const query$ = new BehaviorSubject('today');
    const received: string[] = [];
    source.follow(request, query$).subscribe((text) => received.push(text));
    query$.next('tomorrow');
    expect(requests.map(({ query, answer$ }) => [query, answer$.observed])).toEqual([
      ['today', false],
      ['tomorrow', true],
    ]);
    answer('A');
    expect(received).toEqual(['A']);
  });
});
