import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { PlaceBetService } from '@modules/betslip/services/place-bet.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeSystemService } from '@modules/betslip/services/type-system.service';
import { TypeService } from '@modules/betslip/services/type.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { addBets, bet, provideSettings } from '../../testing/betslip';
import { provideEdition } from '../../testing/provide-edition';
import { provideUser, TestUser } from '../../testing/test-user';
import { KeyboardTarget } from './keyboard-target';
import { KeyboardType } from './keyboard-type.enum';
import { VirtualKeyboardIframeProxy } from './virtual-keyboard-iframe-proxy';
import { VirtualKeyboardService } from './virtual-keyboard.service';

describe('VirtualKeyboardService', () => {
  let keyboard: VirtualKeyboardService;
  let user: TestUser;

  beforeEach(() => {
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
  });
  afterEach(() => vi.useRealTimers());

  function focusField(value = '', stake: Partial<KeyboardTarget> = {}): HTMLInputElement {
    const field = Object.assign(document.createElement('input'), { value }, stake);
    keyboard.onFocus(field);
    return field;
  }

  it('types letters at the caret, in upper case with shift, and into an amount none after two decimals', () => {
    const field = focusField('ac');
    field.setSelectionRange(1, 1);
    keyboard.activeShift = true;
    keyboard.charClicked('b');
    expect([field.value, field.selectionStart]).toEqual(['aBc', 2]);
    keyboard.leftClicked();
    keyboard.removeChar();
    expect([field.value, field.selectionStart]).toEqual(['Bc', 0]);
    keyboard.leftClicked();
    keyboard.removeChar();
    expect([field.value, field.selectionStart]).toEqual(['Bc', 0]);
    field.select();
    keyboard.charClicked('d');
    expect(field.value).toBe('D');
    field.select();
    keyboard.removeChar();
    expect(field.value).toBe('');
    const texts = [{}, { kind: () => 'pick' as const }].map((stake) => {
      const other = focusField('ab.cd', stake);
      keyboard.charClicked('e');
      return other.value;
    });
    expect(texts).toEqual(['ab.cdE', 'ab.cd']);
  });

  it('keeps what is typed into text fields from the displays of stakes', () => {
    focusField('5', { kind: () => 'total' });
    const { inputValue } = keyboard;
    keyboard.hideKeyboard();
    keyboard.currentKeyboardType = KeyboardType.Pinpad;
    const field = focusField();
    ['0', '0', '7'].forEach((key) => keyboard.charClicked(key));
    keyboard.updateData();
    keyboard.hideKeyboard();
    expect([field.value, keyboard.inputValue]).toEqual(['007', inputValue]);
  });

  it('leaves a number field with its amount, or with none', () => {
    const left = ['', '0', 'x', '12.345'].map((value) => {
      const field = focusField(value);
      field.type = 'tel';
      keyboard.onBlur(field);
      return field.value;
    });
    expect([left, keyboard.focused]).toEqual([['0.00', '0.00', '0.00', '12.35'], false]);
  });

  it('reaches an input in a frame by messages to the page that has asked', () => {
    const source = { postMessage: vi.fn() };
    const frame = new VirtualKeyboardIframeProxy({ source, origin: 'https://a.test' } as unknown as MessageEvent);
    keyboard.onFocus(frame);
    keyboard.charClicked('a');
    keyboard.removeChar();
    keyboard.leftClicked();
    keyboard.setProposedValue('20');
    const targetOrigin = 'https://a.test';
    expect(source.postMessage.mock.calls).toEqual([
      [{ action: 'characterPressed', data: { character: 'a' } }, { targetOrigin }],
      [{ action: 'backspace' }, { targetOrigin }],
      [{ action: 'left' }, { targetOrigin }],
      [{ action: 'value', data: { value: '20' } }, { targetOrigin }],
    ]);
  });

  const errors = () =>
    Object.entries(keyboard.selectionErrorsData)
      .filter(([, value]) => value === true)
      .map(([name]) => name);

  it.each([
    ['the total of a lone bet', 'total', undefined, 1, ['underMinimumStake']],
    ['the total of several', 'total', undefined, 2, ['multiLimitExceed', 'multiUnderMinimumStake']],
    ['the stake of one bet', 'pick', 'b', 2, ['limitExceed']],
    ['the stake of a bet that has gone', 'pick', 'x', 2, []],
  ] as const)('tells what is wrong with %s', (_name, kind, id, count, expected) => {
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
    const answer = (...answers: readonly boolean[]) => answers.forEach((is) => placement.setBetPlaceConfirm(is));
    const calls = () => [place.mock.calls.length, drawer.mock.calls.length];

    keyboard.onClickPlaceBet(place);
    answer(false);
    answer(true, false);
    expect(calls()).toEqual([0, 0]);
    keyboard.onClickPlaceBet(place);
    keyboard.onClickPlaceBet(place);
    answer(true, false);
    expect(calls()).toEqual([1, 1]);
    vi.unstubAllGlobals();
  });
});
