/*
 * Checks both steps of the page's bet: the one held by the service is there before the server has
 * answered, and the answer then replaces it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, UrlSegment } from '@angular/router';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { provideUser } from '@testing/test-user';
import { of } from 'rxjs';
import { MyBetsSystemCombinationDetailsComponent } from './my-bets-system-combination-details.component';

it('shows the bet of the page before at once, and how it has ended since', async () => {
  // The same uuid as the held bet has; with another one the page would start without a bet.
  const url = of([new UrlSegment('abc', {}), new UrlSegment('0', {})]);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideUser(),
      { provide: ActivatedRoute, useValue: { url } },
    ],
  });
  // Without template and imports just the class runs, so the child components need no providers.
  TestBed.overrideComponent(MyBetsSystemCombinationDetailsComponent, { set: { template: '', imports: [] } });
  const bet = { id: 7, uuid: 'abc', type: 'system', bets: [], status: { label: 'open' } } as unknown as MyBet;
  // Has to come before the component is created, since a field initialiser reads the held bet.
  TestBed.inject(MyBetsService).setMyBet(bet);
  const { componentInstance: page } = TestBed.createComponent(MyBetsSystemCombinationDetailsComponent);
  // The brackets reach the protected signal, and each call reads its current value.
  const status = () => page['myBet']()?.status.label;
  expect(status()).toBe('open');
  // `expectOne` also fails if the bet is requested twice.
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('details/abc'))
    .flush({ ...bet, status: { label: 'lost' } });
  await vi.waitFor(() => expect(status()).toBe('lost'));
});
