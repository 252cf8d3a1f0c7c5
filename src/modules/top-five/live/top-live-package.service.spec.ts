/*
 * Checks that a visit starting on the home page requests the live package ahead of time, and that
 * this early answer is handed out once. Requests are numbered as they are made, so the number
 * received tells which request an answer came from.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { RecommendationsRepository } from '@modules/core/api-repository/recommendations-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { defer, NEVER, of } from 'rxjs';
import { TopLivePackage } from './top-live-package.service';

describe('TopLivePackage', () => {
  let requests = 0;

  function visit(address: string): TopLivePackage {
    requests = 0;
    // The service reads the address from the document's location, so the address is changed there,
    // without loading a page.
    history.replaceState(null, '', address);
    // Counting happens on subscription, since the service builds a request at every get, even when
    // the early answer makes it needless.
    const getTopLiveMatchesPackage = () => defer(() => of(++requests));
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchesRepository, useValue: { getTopLiveMatchesPackage } },
        { provide: SportsGroupsRepository, useValue: { primaryColumnConfigsForAllDisciplines$: NEVER } },
        { provide: RecommendationsRepository, useValue: { getRecommendationsBySubcategory: () => NEVER } },
      ],
    });
    return TestBed.inject(TopLivePackage);
  }

  it('is there before the home page, which takes it once and then fresh ones', () => {
    const topLive = visit('/br/');
    const packages: unknown[] = [];
    topLive.askEarly();
    expect(requests).toBe(1);
    topLive.get().subscribe((answer) => packages.push(answer));
    topLive.get().subscribe((answer) => packages.push(answer));
    // The first reader gets early request 1, and the second causes request 2.
    expect(packages).toEqual([1, 2]);
  });

  it('is not asked for when the visit begins elsewhere', () => {
    visit('/br/ajuda/').askEarly();
    expect(requests).toBe(0);
  });
});
