import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueService } from '@modules/betslip/services/place-bet-queue.service';
import { addBets, bet, provideSettings } from '../../testing/betslip';
import { provideUser, TestUser } from '../../testing/test-user';
import { FastBetService } from './fast-bet.service';

it.each([
  ['once the screens have told of it', () => vi.advanceTimersByTime(5000)],
  ['at once when the user signs out', (user: TestUser) => user.leave()],
])('a placed fast bet leaves the betslip %s, so that nobody places it again', (_when, end) => {
  vi.useFakeTimers();
  localStorage.clear();
  const user = new TestUser().become({}, { balance: 100, currency: 'BRL' });
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideUser(user), provideSettings({})],
  });
  TestBed.inject(FastBetService);
  const queue = TestBed.inject(PlaceBetQueueService);
  const bets = addBets(bet('a', 2, { stake: 10 }));
  const id = queue.addBetToQueueNotify(bets[0]!, null, true);
  queue.updateBetStatus(id, PlaceBetQueueStatus.success);
  expect(bets).toHaveLength(1);
  end(user);
  expect(bets).toEqual([]);
  vi.useRealTimers();
});
