import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { of, Subject } from 'rxjs';
import { EsportMatchesListV2UiHandler } from './esport-matches-list-v2-ui-handler';

@Component({ template: '', providers: [EsportMatchesListV2UiHandler] })
class ListComponent {
  readonly handler = inject(EsportMatchesListV2UiHandler);
}

const game = (id: number) => ({ id }) as SportsGroupApi2;

describe('the game that the address names', () => {
  let answer: Subject<SportsGroupApi2>;
  let handler: EsportMatchesListV2UiHandler;
  let router: Router;
  let openNextPage: (isOpen: boolean) => void;

  beforeEach(async () => {
    answer = new Subject();
    const isNextPageReady = new Promise<boolean>((resolve) => (openNextPage = resolve));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'br/e-sport', component: ListComponent },
          { path: 'br/ajuda', canActivate: [() => isNextPageReady], children: [] },
        ]),
        { provide: MatchesDataSelectors, useValue: { getMatches: () => of([]) } },
        { provide: SportsGroupsRepository, useValue: { getSportsGroupById: () => answer } },
      ],
    });
    router = TestBed.inject(Router);
    const harness = await RouterTestingHarness.create();
    ({ handler } = await harness.navigateByUrl('/br/e-sport?disciplineId=61', ListComponent));
    handler.watchOverEsportsQueryParams();
  });

  it('is taken over, and leaves the address', async () => {
    answer.next(game(61));
    expect(handler.activeDiscipline$.value).toEqual(game(61));
    await vi.waitFor(() => expect(router.url).toBe('/br/e-sport'));
  });

  it('gives way to the one that the user has chosen before it is known', () => {
    handler.onActiveDisciplineChange(game(62));
    answer.next(game(61));
    expect(handler.activeDiscipline$.value).toEqual(game(62));
  });

  it('leads nobody back who is on the way to another page', async () => {
    const navigation = router.navigateByUrl('/br/ajuda');
    answer.next(game(61));
    openNextPage(true);
    expect(await navigation).toBe(true);
    expect(router.url).toBe('/br/ajuda');
  });
});
