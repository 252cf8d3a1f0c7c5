import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { Subject } from 'rxjs';
import { KeyboardTarget, StakeKind } from './keyboard-target';
import { KeyboardType } from './keyboard-type.enum';
import { addStakeKey } from './stakes/stake-text';
import { VirtualKeyboardIframeProxy } from './texts/virtual-keyboard-iframe-proxy';

const NO_AMOUNT = '0.00';
/** Fields for amounts take no more after so many characters behind their first point. */
const MAX_DECIMALS = 2;

/** What is typed on the app's own keyboards, and into which field. */
@Injectable({ providedIn: 'root' })
export class VirtualKeyboardService {
  private readonly settings = inject(BetslipSettingsService);

  /** The field that is being typed. Without one no keyboard shows. */
  currentElement?: KeyboardTarget;
  currentKeyboardType?: KeyboardType;
  /** What a keypad that is always there types into while no field is open. */
  totalStakeField?: { readonly viewValue: () => string; open(): void };
  focused = false;
  /** There has been a keypad for stakes. */
  active = false;
  /** Letters are written in upper case. */
  activeShift = false;
  /** The user has chosen the kind of keyboard by hand. */
  switched = false;
  /** The next key replaces what stands in the field. */
  overrideInputValue = false;
  caretPosition = 0;
  /** The display of the keypads: the field's text, a blank, the currency. */
  inputValue = '';

  /** The field that is being typed from now on, or none. */
  readonly fieldChanged$ = new Subject<KeyboardTarget | undefined>();
  readonly onKeyboardHidden$ = new Subject<void>();
  readonly inputValueChanged$ = new Subject<string>();

  get currency(): string {
    return this.settings.getCurrency() ?? '';
  }

  /** What is typed is no stake, and may be a secret. */
  get isText(): boolean {
    return !!this.currentElement && !this.kind;
  }

  /** The user has taken the amount out and typed none yet: nothing can be placed. */
  get isEmpty(): boolean {
    return !!this.currentElement && !(Number(this.currentElement.value) > 0);
  }

  /** What stands in the display. */
  get inputAmount(): number {
    return Number(this.inputValue.split(' ', 1)[0]);
  }

  onFocus(target: KeyboardTarget): void {
    this.currentElement = target;
    this.focused = true;
    this.fieldChanged$.next(target);
  }

  /** A text keyboard for a field of the page, in place of what was being typed. */
  openText(field: KeyboardTarget & HTMLElement, type: KeyboardType): void {
    if (this.currentElement) {
      this.hideKeyboard();
    }
    this.currentKeyboardType = type;
    this.onFocus(field);
    field.focus({ preventScroll: true });
  }

  /** The end of typing into an input of the page. Stake fields write their amount themselves. */
  onBlur(target: KeyboardTarget): void {
    if (target.getAttribute('type') === 'tel') {
      const amount = Number(target.value);
      target.value = amount ? roundStake(amount).toFixed(2) : this.getBetslipPlaceholder();
    }
    this.focused = false;
    target.dispatchEvent(new Event('blur'));
  }

  /** The field is free before it writes its amount: what hears of that already finds nobody typing. */
  hideKeyboard(): void {
    const target = this.currentElement;
    this.currentElement = undefined;
    this.currentKeyboardType = undefined;
    this.focused = false;
    this.activeShift = false;
    this.switched = false;
    this.overrideInputValue = false;
    target?.blur();
    this.fieldChanged$.next(undefined);
    this.onKeyboardHidden$.next();
  }

  close(): void {
    this.hideKeyboard();
  }

  /** Keeps what was typed. */
  enterClicked(): void {
    this.hideKeyboard();
  }

  overrideInputValueOnFocus(): void {
    this.overrideInputValue = true;
  }

  /** A key of the text keyboards. */
  charClicked(character: string): void {
    const target = this.currentElement;
    if (!target) {
      return;
    }
    const text = this.activeShift ? character.toUpperCase() : character;
    if (this.isBetslipInput(target) && this.settings.countDecimals(target.value) >= MAX_DECIMALS) {
      target.focus();
    } else if (target instanceof VirtualKeyboardIframeProxy) {
      target.sendChar(text);
    } else {
      this.insertAtCursor(text);
    }
  }

  leftClicked(): void {
    const target = this.currentElement;
    if (target instanceof VirtualKeyboardIframeProxy) {
      target.left();
    } else if (target) {
      this.moveCaret(Math.max(0, (target.selectionStart ?? 0) - 1));
    }
  }

  rightClicked(): void {
    const target = this.currentElement;
    if (target instanceof VirtualKeyboardIframeProxy) {
      target.right();
    } else if (target) {
      this.moveCaret(Math.min(target.value.length, (target.selectionStart ?? 0) + 1));
    }
  }

  /** What is selected gives way to it. */
  insertAtCursor(text: string): void {
    const target = this.currentElement;
    if (target) {
      const value = this.overrideInputValue ? '' : target.value;
      const caret = Math.min(target.selectionStart ?? value.length, value.length);
      this.setValueToCurrentElement(value.slice(0, caret) + text + value.slice(target.selectionEnd ?? caret));
      this.moveCaret(caret + text.length);
    }
  }

  /** Deletes what is selected, or else the character before the caret. */
  removeChar(): void {
    const target = this.currentElement;
    if (target instanceof VirtualKeyboardIframeProxy) {
      target.deleteCharacter();
    } else if (target) {
      const { value } = target;
      const caret = target.selectionStart ?? value.length;
      const end = target.selectionEnd ?? caret;
      const start = end > caret ? caret : Math.max(0, caret - 1);
      if (end > start) {
        this.setValueToCurrentElement(value.slice(0, start) + value.slice(end));
      }
      this.moveCaret(start);
    }
  }

  /** A key of the stake keypads: a digit or a point. */
  addChar(key: string): void {
    const target = this.currentElement;
    if (target) {
      const { value } = target;
      this.setValueToCurrentElement(addStakeKey(this.overrideInputValue ? '' : value, value, key));
      target.focus();
    }
  }

  /** The same from the device's own keyboard. False for a key that has no part in a stake. */
  typeStakeKey(key: string): boolean {
    if (/^[\d.,]$/.test(key)) {
      this.addChar(key === ',' ? '.' : key);
    } else if (key === 'Backspace') {
      this.removeLastChar();
    } else {
      return false;
    }
    return true;
  }

  removeLastChar(): void {
    this.setValueToCurrentElement(this.currentElement?.value.slice(0, -1) ?? '');
  }

  clearClicked(): void {
    this.setValueToCurrentElement('');
  }

  setProposedValue(amount: string): void {
    this.setValueToCurrentElement(amount);
  }

  setValueToCurrentElement(text: string): void {
    const target = this.currentElement;
    this.overrideInputValue = false;
    if (target instanceof VirtualKeyboardIframeProxy) {
      target.setValue(text);
    } else if (target) {
      target.value = text;
      if (this.isText) {
        target.dispatchEvent(new Event('input', { bubbles: true }));
      } else {
        this.updateInputValue(target.value, this.currency);
      }
    }
  }

  setCursorPosition(index: number): void {
    if (this.isTargetLocal()) {
      this.currentElement?.setSelectionRange(index, index);
    }
  }

  isTargetLocal(): boolean {
    return !(this.currentElement instanceof VirtualKeyboardIframeProxy);
  }

  updateInputValue(value: string, currency: string): void {
    this.inputValue = `${value} ${currency}`;
    this.inputValueChanged$.next(value);
  }

  /** The keypad can place the bet whose stake stands in the field. That of a wanted win stands nowhere on it. */
  isInputPlaceable(): boolean {
    return !this.isInputWin() && (this.isInputOfSummary() || this.isInputFastBet() || this.kind === 'stream');
  }

  /** Without an open field the keypad stands for the total. */
  isInputOfSummary(): boolean {
    return !this.currentElement || this.isInputTotalStake() || this.isInputWin();
  }

  isInputTotalStake(): boolean {
    return this.kind === 'total';
  }

  /** The field holds a win: the stake follows it. */
  isInputWin(): boolean {
    return this.kind === 'win';
  }

  isInputFastBet(): boolean {
    return this.kind === 'fast bet';
  }

  /** The stake that fast bets begin with, in the options of the betslip. */
  isInputFastStake(): boolean {
    return this.kind === 'quick stake';
  }

  isBetslipInput(target: KeyboardTarget): boolean {
    return !!target.kind;
  }

  getBetslipPlaceholder(): string {
    return NO_AMOUNT;
  }

  private get kind(): StakeKind | undefined {
    return this.currentElement?.kind?.();
  }

  private moveCaret(index: number): void {
    this.caretPosition = index;
    this.currentElement?.focus();
    this.setCursorPosition(index);
  }
}
