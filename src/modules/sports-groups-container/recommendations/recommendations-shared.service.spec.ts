/*
 * Checks the shared recommendations against repositories whose answers are fixed and arrive at
 * once. Requests can be made to fail a single time, and a subject stands for the moment the offer
 * may be reached again. The tests subscribe first, then send refreshes and read what each stream
 * gave last.
 */
import { TestBed } from '@angular/core/testing';
import { Recommendation } from '@modules/core/api-providers/recommendation';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { RecommendationsShared } from './recommendations-shared.service';

const entry = (subjectId: number | string, category: string) =>
  new Recommendation(subjectId, category, '', 'regular', 1);

const league = (id: number) => new SportsGroupWithCountApi2(id, `Liga ${id}`, null, 20, 1, '');

/**
 * Gives back a function, so a test can read the newest value again after each refresh. The empty
 * error handler keeps RxJS from reporting a failed stream as an unhandled error.
 */
function latestOf<T>(stream$: Observable<T>): () => T | undefined {
  let latest: T | undefined;
  stream$.subscribe({ next: (value) => (latest = value), error: () => undefined });
  return () => latest;
}

/** The lookups answer in the order of the ids. The functions can be told to fail. */
function setUp() {
  // League 9 and match bc:1 stand in both groups. One entry has no id, league 404 can't be found,
  // and "stream" is neither a league nor a match.
  const groups = new Map([
    ['top', [entry('bc:2', 'event'), entry(9, 'league'), entry('bc:1', 'event'), entry('', 'event')]],
    ['', [entry(9, 'league'), entry('bc:1', 'event'), entry(7, 'league'), entry(404, 'league'), entry('x', 'stream')]],
  ]);
  const esport = new Map([['', [entry(8, 'league'), entry(7, 'league')]]]);
  const refresh$ = new Subject<void>();
  const request = vi.fn(() => of(groups));
  // Sorting makes the answer's order differ from the one asked for, so the test sees whether the
  // recommended order is restored. The copy leaves the caller's ids as they were.
  const findMatches = vi.fn((ids: string[]) => of([...ids].sort().map((id) => ({ id }) as MatchApi2)));
  const getSportsGroupsByIds = (ids: number[]) => of([7, 8, 9].filter((id) => ids.includes(id)).map(league));
  TestBed.configureTestingModule({
    providers: [
      { provide: OfferRefreshService, useValue: { refresh$ } },
      {
        provide: RecommendationsRepository,
        useValue: {
          // Asks anew for each subscription and not for each call of the method, so the calls of
          // request count the real attempts.
          getRecommendationsBySubcategory: () => defer(request),
          getEsportRecommendationsBySubcategory: () => of(esport),
        },
      },
      { provide: MatchesRepository, useValue: { getMatchesByIds: (ids: string[]) => defer(() => findMatches(ids)) } },
      { provide: SportsGroupsRepository, useValue: { getSportsGroupsByIds } },
    ],
  });
  return { shared: TestBed.inject(RecommendationsShared), refresh$, request, findMatches };
}

it('tells what the operator puts forward, and asks again after a failure', () => {
  const { shared, refresh$, request, findMatches } = setUp();
  request.mockReturnValueOnce(throwError(() => new Error('offline')));
  findMatches.mockReturnValueOnce(throwError(() => new Error('offline')));
  const leagues = latestOf(shared.promotedLeaguesShared$);
  const events = latestOf(shared.eventsRecommended$);
  const general = latestOf(shared.generalLeaguesRecommended$);
  const top = latestOf(shared.topEventsRecommended$);
  // The regular request has failed, but its part starts as an empty list, so the leagues of
  // e-sport already come through.
  expect(leagues()?.map(({ id }) => id)).toEqual([8, 7]);
  expect(events()).toBeUndefined();

  refresh$.next();
  // The regular ids 9, 9, 7 and the e-sport ids 8, 7 join to 9, 7, 8, since a repeated league
  // keeps its first place.
  expect(leagues()?.map(({ id }) => id)).toEqual([9, 7, 8]);
  // The entry without an id is gone, but matches named in two groups stay twice.
  expect(events()).toEqual(['bc:2', 'bc:1', 'bc:1']);
  expect(general()).toEqual([9, 7, 404]);
  // One failure and one repeat: the readers share a single request.
  expect(request).toHaveBeenCalledTimes(2);
  expect(top()).toBeUndefined();

  // The top matches are asked for only once the groups are there, so their failure comes during
  // the first refresh and needs another.
  refresh$.next();
  expect(top()?.map(({ id }) => id)).toEqual(['bc:2', 'bc:1']);
});

it('resolves the general recommendations in their order, and for the next reader after a failure', () => {
  const { shared, findMatches } = setUp();
  findMatches.mockReturnValueOnce(throwError(() => new Error('offline')));
  expect(latestOf(shared.resolvedGeneralRecommended$)()).toBeUndefined();
  const resolved = latestOf(shared.resolvedGeneralRecommended$)();
  // League 404 and the stream leave no gap in the list.
  expect(resolved?.map(({ league, match }) => league?.id ?? match?.id)).toEqual([9, 'bc:1', 7]);
});
