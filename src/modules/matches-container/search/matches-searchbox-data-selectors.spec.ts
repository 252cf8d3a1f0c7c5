/*
 * Runs the search selectors against mocked repositories and a fake clock. Each test first follows
 * the streams it checks, because no request leaves for a stream that nobody follows, then types
 * texts and compares the collected values or calls. A subject takes the place of the service that
 * reports the connection's return.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SearchRepository } from '@modules/core/api-repository/search-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { match, statistics } from '@testing/offer-records';
import { provideUser } from '@testing/test-user';
import { Observable, of, Subject, throwError } from 'rxjs';
import { MatchesSearchboxDataSelectors } from './matches-searchbox-data-selectors';

/**
 * The returned array goes on filling after the call, so a test can read it again after each step.
 */
function follow<T>(stream$: Observable<T>): T[] {
  const values: T[] = [];
  stream$.subscribe((value) => values.push(value));
  return values;
}

describe('The search for matches', () => {
  const searchAll = vi.fn<(text: string) => Observable<MatchApi2[]>>();
  const searchLive = vi.fn<(text: string) => Observable<MatchApi2[]>>();
  const refresh$ = new Subject<void>();
  let search: MatchesSearchboxDataSelectors;

  // Within one call the texts come 40 ms apart, less than the pause of 250 ms, so only the last
  // one outlasts it.
  const type = (...texts: string[]) => {
    for (const text of texts) {
      vi.advanceTimersByTime(40);
      search.search$.next(text);
    }
    vi.advanceTimersByTime(250);
  };

  beforeEach(() => {
    vi.useFakeTimers();
    // The text becomes the id of the found match, which tells the answers apart.
    searchAll.mockReset().mockImplementation((text) => of([match(text)]));
    searchLive.mockReset().mockReturnValue(of([]));
    TestBed.configureTestingModule({
      providers: [
        MatchesSearchboxDataSelectors,
        { provide: SearchRepository, useValue: { searchAll, searchLive } },
        {
          provide: MatchesRepository,
          useValue: { getMatchesStatisticsByMatchesIds: (ids: string[]) => of(ids.map((id) => statistics(id))) },
        },
        provideUser(),
        { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
      ],
    });
    search = TestBed.inject(MatchesSearchboxDataSelectors);
  });

  afterEach(() => vi.useRealTimers());

  // Trimmed, both 'ab' and 'ab ' have two letters and are dropped. 'santo' replaces the four texts
  // typed before it within the pause. ' abc' has three letters and is sent with its blank.
  it('begins with three letters, after a pause in typing', () => {
    follow(search.matchesAll$);
    type('ab');
    type('ab ');
    type('s', 'sa', 'san', 'sant', 'santo');
    type(' abc');
    expect(searchAll.mock.calls).toEqual([['santo'], [' abc']]);
  });

  it('shows the answer for the last text, and outlives a failed request', () => {
    const slow$ = new Subject<MatchApi2[]>();
    searchAll.mockReturnValueOnce(slow$).mockReturnValueOnce(throwError(() => new Error('offline')));
    const lists = follow(search.matchesAll$);
    type('slow');
    type('fails');
    expect(search.failed$.value).toBe(true);
    // The search has moved on to 'fails', so this late answer is no longer followed and must not
    // reach the list.
    slow$.next([match('slow')]);
    type('works');
    expect(lists.map(([found]) => found?.id)).toEqual(['works']);
    expect(search.failed$.value).toBe(false);
  });

  it('asks again by itself once the connection is back', () => {
    searchAll.mockReturnValueOnce(throwError(() => new Error('offline')));
    const lists = follow(search.matchesAll$);
    type('santo');
    expect([search.failed$.value, lists]).toEqual([true, []]);
    refresh$.next();
    refresh$.next();
    // The first refresh asks again and gets an answer, which ends the waiting. The second finds
    // nothing to retry, so there are two calls in all.
    expect([search.failed$.value, lists.length, searchAll.mock.calls]).toEqual([false, 1, [['santo'], ['santo']]]);
  });

  it('tells whether the shown list is empty, whatever else was found', () => {
    const notFound = follow(search.notFoundError$);
    follow(search.matchesLive$);
    const links = follow(search.getMatchesLinks());
    const stats = follow(search.getMatchesStatistics());
    type('bc:1');
    // Of the shown lists only the live one is followed, and it is empty, though searchAll has
    // found a match.
    expect(notFound).toEqual([true]);
    expect(links).toEqual([
      new Map(),
      new Map([['bc:1', expect.stringMatching(/^\/br\/ao vivo\/única\/.*\/--\/1\/bc:1$/)]]),
    ]);
    expect([...stats.at(-1)!.keys()]).toEqual(['bc:1']);
    // Links and statistics are both made from the same shared search.
    expect(searchAll).toHaveBeenCalledOnce();

    searchLive.mockReturnValue(of([match('bc:2')]));
    type('bc:2');
    expect(notFound).toEqual([true, false]);
  });
});
