import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { BehaviorSubject, NEVER, of, throwError } from 'rxjs';
import { MatchDetailsUpdater } from './match-details-updater';

it('tells that a match doesn’t exist until the address names another one', () => {
  const params = new BehaviorSubject({ id: 'bc:1' });
  const unknown = throwError(() => new HttpErrorResponse({ status: 404 }));
  TestBed.configureTestingModule({
    providers: [
      provideMatchesEngine({ withoutPrimaryColumns: true }),
      MatchDetailsUpdater,
      { provide: ActivatedRoute, useValue: { params } },
      { provide: WebsocketRepository, useValue: new FakeOfferSocket() },
      { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
      {
        provide: MatchesRepository,
        useValue: { getMatchInArray: (id: string) => (id === 'bc:1' ? unknown : NEVER) },
      },
      { provide: MarketsRepository, useValue: { getMarketsWithDescByMatchId: () => of([[], []]) } },
    ],
  });
  const { matchesNotFound$ } = TestBed.inject(DataStorage);
  TestBed.inject(MatchDetailsUpdater).init();
  expect(matchesNotFound$.value).toBe(true);
  params.next({ id: 'bc:2' });
  expect(matchesNotFound$.value).toBe(false);
});
