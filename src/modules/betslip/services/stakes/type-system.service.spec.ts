/*
 * Drives `TypeSystemService` through bets and subjects and reads the combinations, stakes and
 * least wins that result. Changed bets reach the service through `debounceTime(0)`, so with fake
 * timers a test has to advance them by 0 before it looks. `choose` only sets flags; the stakes
 * follow when a test sends an amount through one of the subjects.
 */
import { TestBed } from '@angular/core/testing';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetsReason } from '../../enums/bets-reason.enum';
import { BetsService } from '../picks/bets.service';
import { ToggleService } from '../toggle.service';
import { TypeSystemService } from './type-system.service';
import { UserService } from '../user.service';

const names = (combinations: readonly (readonly BetslipBet[])[] = []) =>
  combinations.map((bets) => bets.map(({ selection }) => selection.id).join('')).join(' ');

describe('TypeSystemService', () => {
  let system: TypeSystemService;
  let bets: BetsService;

  function choose(...sizes: readonly number[]): void {
    system.systems.forEach((variant) => (variant.selected = sizes.includes(variant.numberOfWinBets)));
  }

  const stakes = () => system.systems.map(({ stakePerBet, totalStake }) => [stakePerBet, totalStake]);

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideUser(), provideSettings({ tax: { stake: 0.1 } })] });
    system = TestBed.inject(TypeSystemService);
    bets = TestBed.inject(BetsService);
    // Bet changes are dropped unless the betslip is open and the system type is active, so both
    // are set up here.
    TestBed.inject(ToggleService).toggle(true);
    system.setActiveTypeSystem(true);
  });
  afterEach(() => vi.useRealTimers());

  // With bankers a and b no single bet can hold both, which leaves the first variant empty.
  it.each([
    ['no banker', [], ['a b c d', 'ab ac ad bc bd cd', 'abc abd acd bcd', 'abcd']],
    ['one banker', ['b'], ['b', 'ab bc bd', 'abc abd bcd', 'abcd']],
    ['two bankers', ['a', 'b'], ['', 'ab', 'abc abd', 'abcd']],
  ])('combines the active bets: %s', (_name, bankers, expected) => {
    // The fifth bet is a banker but inactive: it must neither add a variant nor be required in
    // each combination.
    addBets(...['a', 'b', 'c', 'd'].map((id) => bet(id, 2)), bet('e', 2, { isActive: false, isBanker: true }));
    bankers.forEach((id) => bets.toggleBanker(id));
    vi.advanceTimersByTime(0);
    expect(system.getSystems().map(({ combinations }) => names(combinations))).toEqual(expected);
  });

  it('shares a total among all combinations of the chosen variants, to the cent below', () => {
    addBets(bet('a', 2), bet('b', 3), bet('c', 4));
    vi.advanceTimersByTime(0);
    system.setNewTotalStake(10);
    // No variant is chosen, so there is nothing to share among: the total stays 10 and the stakes
    // 0.
    system.totalStakeSystemsChanged.next(10);
    expect([system.totalStake, stakes()]).toEqual([
      10,
      [
        [0, 0],
        [0, 0],
        [0, 0],
      ],
    ]);
    // Three pairs and one triple make 4 combinations: 10 / 4 = 2.50 each.
    choose(2, 3);
    system.totalStakeSystemsChanged.next(10);
    expect([system.totalStake, stakes()[1], stakes()[2]]).toEqual([10, [2.5, 7.5], [2.5, 2.5]]);
    // Three pairs alone get 3.33 each, and 3 × 3.33 = 9.99 is the new total.
    choose(2);
    system.totalStakeSystemsChanged.next(10);
    expect([system.totalStake, stakes()[1]]).toEqual([expect.closeTo(9.99), [3.33, expect.closeTo(9.99)]]);
    // The least win belongs to the pair with the lowest odds: 2 × 3 × 2 = 12.
    system.stakePerBetChanged.next(2);
    expect([system.totalStake, stakes()[1], system.systems[1]!.minPossWin]).toEqual([6, [2, 6], 12]);
  });

  it('follows picks, but makes nothing anew and takes no cent off when only odds change', () => {
    addBets(bet('a', 2), bet('b', 3));
    vi.advanceTimersByTime(0);
    choose(1);
    system.totalStakeSystemsChanged.next(2.3);
    expect(stakes()[0]).toEqual([1.15, 2.3]);
    const { combinations } = system.systems[0]!;
    const updates = vi.fn();
    system.systemsUpdated.subscribe(updates);
    const [first] = bets.getAllBets();
    for (const decimal of [1.5, 1.4, 1.3]) {
      // The selection is replaced, but the bet object stays the same, and that is what the service
      // compares.
      first!.selection = { ...first!.selection, rate: { ...first!.selection.rate, decimal } };
      bets.announce(BetsReason.Update);
      vi.advanceTimersByTime(0);
    }
    expect([system.systems[0]!.combinations === combinations, stakes()[0]]).toEqual([true, [1.15, 2.3]]);
    expect(system.systems[0]!.minPossWin).toBeCloseTo(1.3 * 1.15);
    expect(updates).not.toHaveBeenCalled();
    addBets(bet('c', 3));
    vi.advanceTimersByTime(0);
    expect(system.systems.map(({ combinations: all }) => all.length)).toEqual([3, 3, 1]);
    expect(updates).toHaveBeenCalledOnce();
  });

  it('has the bets of now, whatever was open or typed while they changed', () => {
    const toggle = TestBed.inject(ToggleService);
    const count = () => system.systems.at(-1)?.combinations[0]?.length;
    const away: readonly [() => void, () => void][] = [
      [() => system.setActiveTypeSystem(false), () => system.setActiveTypeSystem(true)],
      [() => toggle.toggle(false), () => toggle.toggle(true)],
      [() => (system.systemsFocused = true), () => (system.systemsFocused = false)],
    ];
    addBets(bet('a', 2), bet('b', 3));
    vi.advanceTimersByTime(0);
    // Each round adds one bet while the service isn't following: the biggest variant still has the
    // old size, and the right one after the return.
    away.forEach(([leave, comeBack], index) => {
      leave();
      addBets(bet(`new-${index}`, 2));
      vi.advanceTimersByTime(0);
      expect(count()).toBe(index + 2);
      comeBack();
      // Leaving the stake field goes through the debounced stream, so this return needs the timer.
      vi.advanceTimersByTime(0);
      expect(count()).toBe(index + 3);
    });
  });

  it('brings variants and stakes back with the stored bets, and forgets them with the last bet', () => {
    addBets(bet('a', 2), bet('b', 3), bet('c', 4));
    vi.advanceTimersByTime(0);
    choose(2);
    system.stakePerBetChanged.next(1.5);
    // Empties the memory but not the storage, from which the next line has to rebuild the
    // variants.
    system.systems = [];
    bets.announce(BetsReason.LocalStorage);
    expect(system.systems.map(({ selected }) => selected)).toEqual([false, true, false]);
    expect([system.totalStake, system.stakePerBet, names(system.systems[1]!.combinations)]).toEqual([
      4.5,
      1.5,
      'ab ac bc',
    ]);
    bets.clearBets();
    expect([system.systems, system.totalStake, system.stakePerBet]).toEqual([[], 0, 0]);
  });

  it('chooses all variants, sets limits, and checks each variant', () => {
    addBets(bet('a', 1.05), bet('b', 3));
    vi.advanceTimersByTime(0);
    // A stake per bet as the last input keeps `selectAll` from sharing a total instead.
    TestBed.inject(UserService).registerUserInputInLocalStorage('type-system', 'stakePerBet', 2);
    system.stakePerBet = 2;
    system.selectAll(true);
    expect(stakes()).toEqual([
      [2, 4],
      [2, 2],
    ]);
    // Bet a alone wins 1.05 × 2 = 2.10, which the tax brings below the stake of 2; both together
    // win 6.30.
    expect(system.systems.map((variant) => system.isPossibleWinBelowStake(variant))).toEqual([true, false]);
    system.systems[1]!.limit = 50;
    // Only the second variant has a limit: its one combination gets 50, the first variant keeps 4,
    // together 54.
    system.onBetMax();
    expect([system.totalStake, stakes()[1]]).toEqual([54, [50, 50]]);
  });

  it('has 255 combinations of eight bets, and none of more: they would be too many', () => {
    const all = () => system.systems.reduce((sum, { combinations }) => sum + combinations.length, 0);
    addBets(...[...'abcdefgh'].map((id) => bet(id, 1.5)));
    vi.advanceTimersByTime(0);
    expect(all()).toBe(255);
    addBets(bet('i', 2));
    vi.advanceTimersByTime(0);
    expect(all()).toBe(0);
  });
});
