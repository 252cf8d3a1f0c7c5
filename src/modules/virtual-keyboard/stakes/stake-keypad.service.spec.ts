/*
 * Checks StakeKeypadService together with the keyboard and betslip services that it injects: what
 * reaches the stake displays, which errors a field shows, and when a cashier's bet is really
 * placed. Each test starts with a balance of 100 BRL, a minimum stake of 1, an empty local storage
 * and fake timers. Fields are focused through the keyboard, while the cashier's answers are given
 * straight to PlaceBetService.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { KeyboardTarget } from '../keyboard-target';
import { StakeKeypadService } from './stake-keypad.service';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

describe('StakeKeypadService', () => {
  let keyboard: VirtualKeyboardService;
  let stakes: StakeKeypadService;
  let user: TestUser;

  beforeEach(() => {
    // The service listens to changed bets through auditTime, so the clock is replaced before the
    // service is created.
    vi.useFakeTimers();
    localStorage.clear();
    user = new TestUser().become({}, { balance: 100, currency: 'BRL' });
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(user),
        provideSettings({ betslip: { minimumStakes: { BRL: 1 }, defaultCurrency: 'BRL', ebetslip: false } }),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    keyboard = TestBed.inject(VirtualKeyboardService);
    stakes = TestBed.inject(StakeKeypadService);
  });
  afterEach(() => vi.useRealTimers());

  // The members assigned to a plain input element make it a stake field; without a kind it is a
  // text field.
  function focusField(value = '', stake: Partial<KeyboardTarget> = {}): HTMLInputElement {
    const field = Object.assign(document.createElement('input'), { value }, stake);
    keyboard.onFocus(field);
    return field;
  }

  it('keeps what is typed into text fields from the displays of stakes', () => {
    focusField('5', { kind: () => 'total' });
    const { inputValue } = keyboard;
    keyboard.hideKeyboard();
    const field = focusField();
    ['0', '0', '7'].forEach((key) => keyboard.charClicked(key));
    stakes.updateData();
    keyboard.hideKeyboard();
    // All three keys arrive as typed, whereas a stake would turn the first 0 into '0.'. The
    // display still holds what the stake field left there, although updateData was called in
    // between.
    expect([field.value, keyboard.inputValue]).toEqual(['007', inputValue]);
  });

  // Names only the flags that are true; minimumStake and limit are numbers and drop out. The names
  // come in the key order of NO_STAKE_ERRORS, which the expected lists have to follow.
  const errors = () =>
    Object.entries(stakes.selectionErrorsData)
      .filter(([, value]) => value === true)
      .map(([name]) => name);

  it.each([
    ['the total of a lone bet', 'total', undefined, 1, ['underMinimumStake']],
    ['the total of several', 'total', undefined, 2, ['multiLimitExceed', 'multiUnderMinimumStake']],
    ['the stake of one bet', 'pick', 'b', 2, ['limitExceed']],
    ['the stake of a bet that has gone', 'pick', 'x', 2, []],
  ] as const)('tells what is wrong with %s', (_name, kind, id, count, expected) => {
    // The count takes the first one or both: 0.5 is below the minimum of 1, and 20 is above the
    // limit of 10. The errors come from these stakes, not from the '1' in the field.
    addBets(...[bet('a', 2, { stake: 0.5 }), bet('b', 2, { stake: 20, limit: 10 })].slice(0, count));
    TestBed.inject(TypeService).activeType = BetType.Single;
    focusField('1', { kind: () => kind, selectionId: () => id });
    expect(errors()).toEqual(expected);
  });

  it('tells what is wrong with a variant of a system', () => {
    TestBed.inject(ToggleService).toggle(true);
    addBets(bet('a', 2), bet('b', 2), bet('c', 2));
    TestBed.inject(TypeService).setActiveType(BetType.System);
    vi.advanceTimersByTime(1000);
    const variant = TestBed.inject(TypeSystemService).systems[1]!;
    Object.assign(variant, { selected: true, stakePerBet: 0.5 });
    focusField('1', { kind: () => 'variant', systemIndex: () => 1 });
    expect(errors()).toEqual(['underMinimumStake']);
    // The selected variant 1 still has its error, but the field of variant 0 must not show it.
    focusField('1', { kind: () => 'variant', systemIndex: () => 0 });
    expect(errors()).toEqual([]);
  });

  it('has a cashier take the money first, and opens the drawer for the bet that was confirmed', () => {
    const drawer = vi.fn();
    vi.stubGlobal('TerminalFiscalDrawerOpen', drawer);
    user.become({ user_type: UserType.merchant });
    addBets(bet('a', 2, { stake: 10 }));
    const placement = TestBed.inject(PlaceBetService);
    const place = vi.fn();
    // Gives the answers one after the other. A question takes only the first, so a later one must
    // have no effect.
    const answer = (...answers: readonly boolean[]) => answers.forEach((is) => placement.setBetPlaceConfirm(is));
    const calls = () => [place.mock.calls.length, drawer.mock.calls.length];

    stakes.onClickPlaceBet(place);
    answer(false);
    // The question ended with the refusal before, so this yes comes too late to place anything.
    answer(true, false);
    expect(calls()).toEqual([0, 0]);
    stakes.onClickPlaceBet(place);
    // A second press replaces the question of the first: one yes places one bet and opens the
    // drawer once.
    stakes.onClickPlaceBet(place);
    answer(true, false);
    expect(calls()).toEqual([1, 1]);

    document.dispatchEvent(new MouseEvent('click'));
    stakes.onClickPlaceBet(place);
    // The picks now differ from those for which the money was asked, so the yes neither places the
    // bet nor opens the drawer, and both counts stay at 1.
    addBets(bet('b', 2, { stake: 10 }));
    document.dispatchEvent(new MouseEvent('click'));
    answer(true, false);
    expect(calls()).toEqual([1, 1]);
    vi.unstubAllGlobals();
  });

  it('has a cashier take the money again for a bet that costs something else after its refusal', () => {
    user.become({ user_type: UserType.merchant });
    addBets(bet('a', 2, { stake: 10 }));
    const placement = TestBed.inject(PlaceBetService);
    const single = TestBed.inject(TypeSingleService);
    const questions = vi.fn();
    placement.betPlaceShowConfirm().subscribe(questions);
    const place = vi.fn();
    // Questions to the cashier first, then placed bets.
    const calls = () => [questions.mock.calls.length, place.mock.calls.length];

    single.totalStake = 10;
    stakes.onClickPlaceBet(place);
    placement.setBetPlaceConfirm(true);
    // The confirmed press has noted 10 as collected. The total is still 10, so the bet is placed a
    // second time without a second question.
    stakes.placeAgain(place);
    expect(calls()).toEqual([1, 2]);
    single.totalStake = 16;
    // 16 differs from the 10 collected: a second question comes up, and the third bet waits for
    // its answer.
    stakes.placeAgain(place);
    expect(calls()).toEqual([2, 2]);
    placement.setBetPlaceConfirm(true);
    expect(calls()).toEqual([2, 3]);
  });
});
