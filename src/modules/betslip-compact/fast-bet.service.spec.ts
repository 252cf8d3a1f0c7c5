/*
 * Runs FastBetService with the betslip's own services, a test user, fake timers and a fake HTTP
 * backend. The service recalculates shortly after the bets change, so tests that read a stake or
 * the signal advance the clock first. The async form of advancing also lets pending promise
 * callbacks run.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ValidationService } from '@modules/betslip/services/placement/validation.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { SystemSettings } from '@modules/core/api/settings/system-settings';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { FastBetService } from './fast-bet.service';

const BONUS = {
  balance: 100,
  currency: 'BRL',
  bonus_code: 'freebet-5',
  bonus_multiplier: 2,
  bonus_expire: '2999-01-01T00:00:00Z',
};

/** The services of a signed-in user with the panel closed. */
function start(settings: Partial<SystemSettings> = {}): TestUser {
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
      provideSettings(settings),
    ],
  });
  // A root service is created on first injection. Doing it here lets its constructor subscribe
  // before a test adds any bets.
  TestBed.inject(FastBetService);
  return user;
}

afterEach(() => vi.useRealTimers());

it.each([
  ['once the screens have told of it', () => vi.advanceTimersByTime(5000)],
  ['at once when the user signs out', (user: TestUser) => user.leave()],
])('a placed fast bet leaves the betslip %s, so that nobody places it again', (_when, end) => {
  const user = start();
  const bets = addBets(bet('a', 2, { stake: 10 }));
  TestBed.inject(PlaceBetService).placeFastBet(bets[0]!);
  // Fails unless exactly one such request is waiting, so it also proves that the bet was sent
  // once.
  TestBed.inject(HttpTestingController)
    .expectOne({ method: 'POST', url: 'http://localhost/op/betslips/' })
    .flush({ totalStake: { gross: 10 }, bets: [] });
  // Success alone does not empty the betslip: the service clears it when the entry stops being a
  // success. The same array is checked before and after, so it has to be the live list.
  expect(bets).toHaveLength(1);
  end(user);
  expect(bets).toEqual([]);
});

it("stakes the whole free bet, to the cent, and the user's own stake once it has gone", async () => {
  const user = start({ suggestedBetAmount: { BRL: 2 } });
  user.become({}, { ...BONUS, bonus_balance: 4.35 });
  TestBed.inject(BonusService).toggle(true);
  // Reads both the betslip's bet and the copy held in the signal, which must agree. The bets are
  // declared on the next line, which works because this function is called only later.
  const stakes = () => [bets[0]!.stake, TestBed.inject(FastBetService).fastBet()?.bet.stake];
  const bets = addBets(bet('a', 2));
  await vi.advanceTimersByTimeAsync(10);
  // 4.35 * 100 is 434.99999999999994 in floating point, so cutting off instead of rounding would
  // stake 4.34.
  expect(stakes()).toEqual([4.35, 4.35]);
  user.become({}, { balance: 100, currency: 'BRL' });
  await vi.advanceTimersByTimeAsync(10);
  // With the bonus gone the suggested 2 applies again, rather than the 4.35 left over from it.
  expect(stakes()).toEqual([2, 2]);
});

it('suggests no stake below a cent', async () => {
  start({ suggestedBetAmount: { BRL: 0.001 } });
  const bets = addBets(bet('a', 2));
  await vi.advanceTimersByTimeAsync(10);
  // 0.001 comes to 0 at two decimals, and the service sets a suggestion only when it is above 0,
  // so the stake stays untouched.
  expect(bets[0]!.stake).toBe(0);
});

it('has no button that would do nothing while its pick counts as one in conflict', async () => {
  start();
  const bets = addBets(bet('a', 2, { stake: 10 }));
  const validation = TestBed.inject(ValidationService);
  const hasErrors = async () => {
    await vi.advanceTimersByTimeAsync(10);
    return TestBed.inject(FastBetService).fastBet()?.hasAnyErrors;
  };
  // The same pick is first marked and then cleared, which shows that hasAnyErrors is worked out
  // anew and does not stick.
  validation.markConflicts(bets);
  expect(await hasErrors()).toBe(true);
  validation.clearBetsErrors();
  expect(await hasErrors()).toBe(false);
});
