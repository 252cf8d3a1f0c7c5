import { TestBed } from '@angular/core/testing';
import { Recommendation } from '@modules/core/api-providers/recommendation';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { RecommendationsShared } from './recommendations-shared.service';

const entry = (subjectId: number | string, category: string) =>
  new Recommendation(subjectId, category, '', 'regular', 1);

const league = (id: number) => new SportsGroupWithCountApi2(id, `Liga ${id}`, null, 20, 1, '');

function latestOf<T>(stream$: Observable<T>): () => T | undefined {
  let latest: T | undefined;
  stream$.subscribe((value) => (latest = value));
  return () => latest;
}

it('tells what the operator puts forward, and asks again after a failure', () => {
  const refresh$ = new Subject<void>();
  const answers = [
    throwError(() => new Error('offline')),
    of(
      new Map([
        ['top', [entry('bc:2', 'event'), entry(9, 'league'), entry('', 'event')]],
        ['', [entry(7, 'league'), entry('bc:1', 'event'), entry(9, 'league'), entry('x', 'stream')]],
      ]),
    ),
  ];
  const request = vi.fn(() => answers.shift()!);
  TestBed.configureTestingModule({
    providers: [
      { provide: OfferRefreshService, useValue: { refresh$ } },
      {
        provide: RecommendationsRepository,
        useValue: {
          getRecommendationsBySubcategory: () => defer(request),
          getEsportRecommendationsBySubcategory: () => of(new Map([['', [entry(8, 'league'), entry(7, 'league')]]])),
        },
      },
      {
        provide: SportsGroupsRepository,
        useValue: {
          getSportsGroupsByIds: (ids: number[]) => of([7, 8, 9].filter((id) => ids.includes(id)).map(league)),
        },
      },
    ],
  });
  const shared = TestBed.inject(RecommendationsShared);
  const leagues = latestOf(shared.promotedLeaguesShared$);
  const events = latestOf(shared.eventsRecommended$);
  const general = latestOf(shared.generalLeaguesRecommended$);
  expect(leagues()?.map(({ id }) => id)).toEqual([8, 7]);
  expect(events()).toBeUndefined();

  refresh$.next();
  expect(leagues()?.map(({ id }) => id)).toEqual([9, 7, 8]);
  expect(events()).toEqual(['bc:2', 'bc:1']);
  expect(general()).toEqual([7, 9]);
  expect(request).toHaveBeenCalledTimes(2);
});
