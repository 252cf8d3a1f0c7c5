/*
 * Runs TypeCombiService with the real tax, bonus, boost and bets services over a test user and
 * fixed settings: 12% tax on the stake and a minimum of 2 BRL. The tests follow a stake to its win
 * and back, then what replaces the stake: a carried total, a wanted win or a bonus. Stakes are
 * also written to localStorage, so it is cleared before the services are created.
 */
import { TestBed } from '@angular/core/testing';
import { BonusService } from '@modules/bonus/bonus.service';
import { addBets, bet, provideSettings, suspend } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetsService } from '../picks/bets.service';
import { RateBoostService } from './rate-boost.service';
import { TypeCombiService } from './type-combi.service';
import { UserService } from '../user.service';

describe('TypeCombiService', () => {
  let combi: TypeCombiService;
  let user: TestUser;
  const boost = (value?: number | string) => TestBed.inject(RateBoostService).rateBoostUpdate$.next({ value });
  const oddsOf = (...bets: BetslipBet[]) => combi.calculateTotalOdds(addBets(...bets));

  beforeEach(() => {
    localStorage.clear();
    user = new TestUser();
    const settings = { tax: { stake: 0.12 }, betslip: { minimumStakes: { BRL: 2 }, defaultCurrency: 'BRL' } };
    TestBed.configureTestingModule({ providers: [provideUser(user), provideSettings(settings)] });
    combi = TestBed.inject(TypeCombiService);
  });

  it('multiplies odds, with the boost of the last validation, and keeps those without it beside them', () => {
    expect(combi.calculateTotalOdds([])).toEqual({ decimal: 1, fractional: '0/1', american: '1' });
    boost('1.1');
    // The suspended 7 is left out, so 2 * 3 = 6 is multiplied by the boost to 6.6; the odds
    // without the boost stay at 6.
    const odds = oddsOf(bet('a', 2), suspend(bet('b', 7)), bet('c', 3));
    expect(odds).toEqual({ decimal: expect.closeTo(6.6), fractional: '28/5', american: '560' });
    expect(TestBed.inject(RateBoostService).totalOddsWithoutRateBoost$.value).toEqual({
      decimal: 6,
      fractional: '5/1',
      american: '500',
    });
    boost();
    // No bet is added here: the earlier ones still count, and an empty boost brings them back to
    // 6.
    expect(oddsOf()).toMatchObject({ decimal: 6 });
  });

  it('goes from the stake to the win after tax, and back', () => {
    combi.setNewTotalStake(10);
    expect(combi.calculateTotalStakeWithTax()).toBe(8.8);
    // The odds are rounded to 6.6 before they multiply 8.8. On the way back, 58.08 / 6.6 = 8.8,
    // and 8.8 / 0.88 = 10.
    expect(combi.calculatePossWinning(6.6000000000000005, 8.8)).toBe(58.08);
    combi.setPossWinning(58.08);
    expect(combi.calculateTotalStakeFromPossWinning(6.6)).toBe(10);
    expect(combi.calculatePossWinning(NaN, 8.8)).toBe(0);
  });

  it('takes a wanted win over from other types, by the odds of the active bets alone', () => {
    addBets(bet('a', 2), bet('b', 3), bet('c', 5, { isActive: false }));
    combi.copyPossWinning('60.00');
    // 60 / (2 * 3) = 10 is needed after tax, so 10 / 0.88 = 11.36 before it, rounded down. The
    // inactive 5 would have made the odds 30.
    expect(combi.totalStake).toBe(11.36);
  });

  it('takes the total over that was typed last, up to the money of a bonus that multiplies', () => {
    combi.copyTotalStake('4.50');
    expect(combi.totalStake).toBe(4.5);
    TestBed.inject(UserService).registerUserInputInLocalStorage('type-single', 'totalStake', '20.00');
    combi.copyTotalStake(9.99);
    // The registered 20 wins over the 9.99 handed in, which counts just when no typed total is
    // known. With the bonus below, the same 20 is cut to its 15.
    expect(combi.totalStake).toBe(20);
    Object.assign(TestBed.inject(UserService), { bonusMoney: 15, multiplier: 2 });
    combi.copyTotalStake(9.99);
    expect(combi.totalStake).toBe(15);
  });

  it('stakes a bonus whole while the user bets with it, and then their own stake again', () => {
    const bonus = TestBed.inject(BonusService);
    const stored = () => JSON.parse(localStorage.getItem('betslip')!)['type-combi'].totalStake;
    combi.onTotalStakeCombiChanged(10);
    user.become({}, { balance: 90, bonus_balance: '50.00', bonus_multiplier: 2, bonus_expire: '2999-01-01' });
    bonus.toggle(true);
    // The bonus amount stays out of storage, because other types read the stored total: the 10 is
    // remembered as the user's own stake and written instead of 50.
    expect([combi.totalStake, stored()]).toEqual([50, 10]);
    bonus.toggle(false);
    expect([combi.totalStake, stored()]).toEqual([10, 10]);
  });

  // A limit of 0 or less means none, and a stake of 0 isn't under the minimum. The last row would
  // exceed its limit of 5 if the user were signed in.
  it.each([
    // stake, limit, signed in: under the minimum, above the limit, a limit below the minimum
    [0, -1, true, [false, false, false]],
    [1.99, 0, true, [true, false, false]],
    [2, 1, true, [false, true, true]],
    [10, 10, true, [false, false, false]],
    [10, 5, false, [false, false, false]],
  ])('checks a stake of %d against a limit of %d', (stake, limit, isSignedIn, expected) => {
    if (isSignedIn) {
      user.become({ currency: 'BRL' } as never);
    }
    combi.limit = limit;
    combi.setNewTotalStake(stake);
    expect([combi.isUnderMinimumStake(), combi.isLimitExceed(), combi.isLimitLowerThanMinimumStake()]).toEqual(
      expected,
    );
  });

  it('goes by the last total when a listener sets another one at once', () => {
    const heard: unknown[] = [];
    combi.totalStakeCombiChanged.subscribe((total) => {
      heard.push(total);
      if (total === 0) {
        combi.setNewTotalStake(5);
      }
    });
    // The listener's 5 is set while 0 is still being announced. Storing must therefore read the
    // current total afterwards, or it would write the outdated 0.
    combi.onTotalStakeCombiChanged(0);
    expect(heard).toEqual([null, 0, 5]);
    expect(JSON.parse(localStorage.getItem('betslip')!)).toMatchObject({ 'type-combi': { totalStake: 5 } });
    expect(TestBed.inject(BetsService).getNumberOfBets()).toBe(0);
  });
});
