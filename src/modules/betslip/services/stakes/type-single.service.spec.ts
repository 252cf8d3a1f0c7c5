/*
 * Exercises how TypeSingleService gives each bet its stake, from a total, a wanted win, the user's
 * last input or the bets' limits. Bets go through the real BetsService, whose change events make
 * the service share stakes again. The tax on the stake is 12%.
 */
import { TestBed } from '@angular/core/testing';
import { addBets, bet, provideSettings, suspend } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { BetslipBet } from '../../classes/betslip-bet';
import { UserInputSource } from '../../enums/user-input-source.enum';
import { BetsService } from '../picks/bets.service';
import { TypeSingleService } from './type-single.service';
import { UserService } from '../user.service';

describe('TypeSingleService', () => {
  function start(...bets: readonly BetslipBet[]): { single: TypeSingleService; stakes: () => number[] } {
    // Created before the bets are added, so that it is already listening when their events come.
    const single = TestBed.inject(TypeSingleService);
    addBets(...bets);
    return {
      single,
      stakes: () =>
        TestBed.inject(BetsService)
          .getAllBets()
          .map(({ stake }) => stake),
    };
  }

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideUser(), provideSettings({ tax: { stake: 0.12 } })] });
  });

  // A suspended bet counts in the division but keeps its stake, hence 10 / 2 = 5 beside the old 7;
  // an inactive one doesn't count at all. Shares are rounded down, and text that is no number
  // makes the total 0.
  it.each([
    ['three bets', 10, [bet('a', 2), bet('b', 2), bet('c', 2)], [3.33, 3.33, 3.33]],
    ['a suspended one', 10, [bet('a', 2), suspend(bet('b', 2, { stake: 7 }))], [5, 7]],
    ['an inactive one', '10.00', [bet('a', 2), bet('b', 2, { isActive: false, stake: 7 })], [10, 7]],
    ['an emptied field', '', [bet('a', 2, { stake: 4 }), bet('b', 2)], [0, 0]],
    ['no number', '1x', [bet('a', 2, { stake: 4 })], [0]],
    ['an amount that binary numbers keep just below its cent', 4.35, [bet('a', 2)], [4.35]],
  ])('spreads a total over the active bets: %s', (_name, total, bets, expected) => {
    const { single, stakes } = start(...bets);
    single.totalStakeSingleChanged.next(total);
    expect(stakes()).toEqual(expected);
  });

  it('turns a wanted win into stakes, after tax', () => {
    const { single, stakes } = start(bet('a', 2, { stake: 1 }), bet('b', 3, { stake: 1 }));
    single.copyPossWinning(100);
    // 100 / 0.88 = 113.63 before tax, shared over the summed odds 2 + 3, gives 22.72 for each bet.
    expect(stakes()).toEqual([22.72, 22.72]);
  });

  it('tells what a bet wins after tax', () => {
    const { single } = start();
    const { possWin, possWinWithoutExtraTax } = single.getPossibleWins(bet('a', 1.85, { stake: 10 }));
    expect(possWin).toBe(16.28);
    // This win isn't rounded, so it may differ from 16.28 by a binary fraction.
    expect(possWinWithoutExtraTax).toBeCloseTo(16.28);
  });

  it('shares the stake that was typed last among other bets, and leaves stakes alone that were typed for each', () => {
    const { single, stakes } = start(bet('a', 2));
    const user = TestBed.inject(UserService);
    const bets = TestBed.inject(BetsService);
    single.copyTotalStake(10);
    user.registerUserInputInLocalStorage('type-single', 'totalStake', 10, UserInputSource.app);
    addBets(bet('b', 2));
    expect(stakes()).toEqual([5, 5]);
    bets.toggleActive('a');
    // With one active bet left, b gets the whole 10, while the inactive a keeps its 5.
    expect(stakes()).toEqual([5, 10]);
    bets.deleteBetId('a');
    // Once a single stake was the last input, a new bet no longer triggers sharing, so c keeps its
    // 3.
    user.registerUserInputInLocalStorage('type-single', 'stake', '10.00');
    addBets(bet('c', 2, { stake: 3 }));
    expect(stakes()).toEqual([10, 3]);
  });

  it('sets every bet with a limit to it', () => {
    const { single, stakes } = start(bet('a', 2, { limit: 50 }), bet('b', 2, { stake: 3 }), bet('c', 2, { limit: 20 }));
    single.stakePerBet = 5;
    single.onBetMaxSingle('match-a');
    // The bet is found by its match id. Without a limit, b keeps its 3 in both calls, and either
    // call resets the shared stake to 0.
    expect(stakes()).toEqual([50, 3, 0]);
    single.onBetMax();
    expect([stakes(), single.stakePerBet]).toEqual([[50, 3, 20], 0]);
  });
});
