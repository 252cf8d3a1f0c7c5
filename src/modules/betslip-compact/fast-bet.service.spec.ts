import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PlaceBetService } from '@modules/betslip/services/place-bet.service';
import { addBets, bet, provideSettings } from '../../testing/betslip';
import { provideEdition } from '../../testing/provide-edition';
import { provideUser, TestUser } from '../../testing/test-user';
import { FastBetService } from './fast-bet.service';

it.each([
  ['once the screens have told of it', () => vi.advanceTimersByTime(5000)],
  ['at once when the user signs out', (user: TestUser) => user.leave()],
])('a placed fast bet leaves the betslip %s, so that nobody places it again', (_when, end) => {
  vi.useFakeTimers();
  localStorage.clear();
  const user = Object.assign(new TestUser().become({}, { balance: 100, currency: 'BRL' }), {
    intervalBalanceRequest: vi.fn(),
  });
  TestBed.configureTestingModule({
    providers: [
      provideEdition(),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideUser(user),
      provideSettings({}),
    ],
  });
  TestBed.inject(FastBetService);
  const bets = addBets(bet('a', 2, { stake: 10 }));
  TestBed.inject(PlaceBetService).placeFastBet(bets[0]!);
  TestBed.inject(HttpTestingController)
    .expectOne({ method: 'POST', url: 'http://localhost/op/betslips/' })
    .flush({ totalStake: { gross: 10 }, bets: [] });
  expect(bets).toHaveLength(1);
  end(user);
  expect(bets).toEqual([]);
  vi.useRealTimers();
});
