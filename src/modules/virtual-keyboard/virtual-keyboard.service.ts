import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/bets.service';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/betslip-odds-change-behavior.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PlaceBetService } from '@modules/betslip/services/place-bet.service';
import { TypeCombiService } from '@modules/betslip/services/type-combi.service';
import { TypeSingleService } from '@modules/betslip/services/type-single.service';
import { TypeSystemService } from '@modules/betslip/services/type-system.service';
import { TypeService } from '@modules/betslip/services/type.service';
import { MerchantService } from '@modules/core/api/terminal/merchant.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { auditTime, EMPTY, filter, merge, Subject, switchMap, take, takeUntil, tap } from 'rxjs';
import { BetslipCompactService } from './betslip-compact.service';
import { KeyboardTarget, StakeKind } from './keyboard-target';
import { isTextKeyboard, KeyboardType } from './keyboard-type.enum';
import { NO_STAKE_ERRORS, SelectionErrorsData, StakeErrors } from './stake-errors';
import { addStakeKey } from './stake-text';
import { VirtualKeyboardIframeProxy } from './virtual-keyboard-iframe-proxy';

const NO_AMOUNT = '0.00';
/** Fields for amounts take no more after so many characters behind their first point. */
const MAX_DECIMALS = 2;

/** What is typed on the app's own keyboards, into which field, and what the betslip makes of it. */
@Injectable({ providedIn: 'root' })
export class VirtualKeyboardService {
  private readonly authorization = inject(AuthorizationService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly placement = inject(PlaceBetService);
  private readonly type = inject(TypeService);
  private readonly single = inject(TypeSingleService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly compact = inject(BetslipCompactService);
  private readonly merchant = inject(MerchantService);
  private readonly errors = inject(StakeErrors);
  private readonly oddsChange = inject(BetslipOddsChangeBehaviorService);

  /** The field that is being typed. Without one no keyboard shows. */
  currentElement?: KeyboardTarget;
  currentKeyboardType?: KeyboardType;
  /** What a keypad that is always there types into while no field is open. */
  totalStakeField?: { readonly viewValue: () => string; open(): void };
  focused = false;
  /** Letters are written in upper case. */
  activeShift = false;
  /** The user has chosen the kind of keyboard by hand. */
  switched = false;
  /** The next key replaces what stands in the field. */
  overrideInputValue = false;
  caretPosition = 0;

  /** The display of the keypads: the field's text, a blank, the currency. */
  inputValue = '';
  possibleWin = 0;
  currency = '';
  taxPercentage: number | null = null;
  taxRatio: number | null = null;
  selectionErrorsData = NO_STAKE_ERRORS;
  betslipCanBePlaced = false;
  mFastbetCanBePlaced = false;
  streamCanBePlaced = false;
  /** There has been a keypad. */
  active = false;
  /** The place button places the fast bet instead of the betslip. */
  isFastBet = false;
  /** The stake with which the fast-bet bar has placed the bet of a keypad. */
  streamKeypadConfirmationStakeValue?: number;

  readonly onKeyboardHidden$ = new Subject<void>();
  readonly inputValueChanged$ = new Subject<string>();

  private readonly target$ = new Subject<KeyboardTarget | undefined>();
  private readonly cashQuestion$ = new Subject<() => void>();
  /** The last field from which a keypad has placed a fast bet. */
  private placedElement?: KeyboardTarget;
  private lastElement?: KeyboardTarget;

  constructor() {
    this.settings.settingsChanged.pipe(takeUntilDestroyed()).subscribe(() => this.followSettings());
    this.settings.taxReady$.pipe(takeUntilDestroyed()).subscribe(() => this.followSettings());
    merge(
      this.bets.betsChanged.pipe(auditTime(this.settings.delayTime.webSockets)),
      this.single.possMaxWinningsChanged,
      this.combi.possWinningCombiChanged,
      this.system.possMaxWinningsChanged,
      this.target$.pipe(switchMap((target) => target?.valueChanged$ ?? EMPTY)),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateData());
    this.cashQuestion$
      .pipe(
        switchMap((place) =>
          this.placement.betPlaceConfirmed().pipe(
            take(1),
            filter(Boolean),
            tap(() => place()),
            takeUntil(this.authorization.userGone$),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.merchant.pullOutCashbox());
  }

  /** The user has taken the amount out and typed none yet: nothing can be placed. */
  get isEmpty(): boolean {
    return !!this.currentElement && !(Number(this.currentElement.value) > 0);
  }

  onFocus(target: KeyboardTarget): void {
    this.currentElement = target;
    this.lastElement = target;
    this.focused = true;
    this.target$.next(target);
    if (!target.hasAttribute('blur')) {
      this.updateData();
    }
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
    this.target$.next(undefined);
  }

  /** The field is free before it writes its amount: what hears of that already finds nobody typing. */
  hideKeyboard(): void {
    const target = this.currentElement;
    const hasText = isTextKeyboard(this.currentKeyboardType);
    if (target?.hasAttribute('blur')) {
      this.updateData();
    }
    this.currentElement = undefined;
    this.currentKeyboardType = undefined;
    this.focused = false;
    this.activeShift = false;
    this.switched = false;
    this.overrideInputValue = false;
    this.target$.next(undefined);
    target?.blur();
    if (hasText) {
      // The figures have waited.
      this.updateData();
    }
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
      if (isTextKeyboard(this.currentKeyboardType)) {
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

  /** Display, payout, errors, and whether the bet can be placed. */
  updateData(): void {
    if (isTextKeyboard(this.currentKeyboardType)) {
      return;
    }
    const target = this.currentElement;
    const stake = this.streamKeypadConfirmationStakeValue;
    if (target && target === this.placedElement && this.placement.showConfirmOrCancelButtons && stake !== undefined) {
      target.value = String(stake);
    }
    if (target) {
      this.updateInputValue(target.value, this.currency);
    }
    this.updatePossibleWin();
    this.selectionErrorsData = this.findSelectionErrors();
    const canBePlaced = this.checkIfCanBePlaced();
    this.mFastbetCanBePlaced = canBePlaced && this.isInputPlaceable();
    this.betslipCanBePlaced =
      this.mFastbetCanBePlaced && this.isLoggedIn() && !this.oddsChange.isPlaceBetDisabledByOddsChangeBehavior;
    this.streamCanBePlaced = canBePlaced;
  }

  updatePossibleWin(): void {
    this.possibleWin = this.isInputPlaceable() && !this.isEmpty ? this.getPossibleWin() : 0;
  }

  /** The keypad can place the bet whose stake stands in the field. */
  isInputPlaceable(): boolean {
    return this.isInputOfSummary() || this.isInputFastBet() || this.kind === 'stream';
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

  checkIfCanBePlaced(): boolean {
    return !this.isEmpty && this.placement.checkIfCanBePlaced();
  }

  isLoggedIn(): boolean {
    return !!this.authorization.isLoggedIn.value;
  }

  /** A cashier takes the money first. Buttons that place in another way say how. */
  onClickPlaceBet(place = () => (this.isFastBet ? this.placeFastBet() : this.placement.placeBet())): void {
    const isEmpty = this.isEmpty;
    this.close();
    if (isEmpty || !this.placement.canBePlaced) {
      return;
    }
    const placeOnce = (): void => {
      this.placement.setPlaceBetButtonReady(false);
      place();
    };
    if (this.authorization.isLoggedInAsMerchant()) {
      this.cashQuestion$.next(placeOnce);
      this.placement.setBetPlaceShowConfirm(true);
    } else {
      placeOnce();
    }
  }

  /** With true the fast-bet bar takes the stake from the display. */
  placeFastBet(fromKeypad = false): void {
    this.placedElement = fromKeypad ? this.lastElement : undefined;
    this.compact.placeFastBetSubject$.next(fromKeypad);
  }

  openCalculationsInfoModal(): void {
    this.betslip.toggleMobileCalculationsInfoModalSubject.next(true);
  }

  private followSettings(): void {
    this.currency = this.settings.getCurrency() ?? '';
    this.taxPercentage = this.settings.getTaxPercentage();
    this.taxRatio = this.settings.getTaxRatio();
    this.selectionErrorsData = { ...this.selectionErrorsData, minimumStake: this.settings.getMinimumStake() ?? 0 };
  }

  private findSelectionErrors(): SelectionErrorsData {
    return {
      ...NO_STAKE_ERRORS,
      minimumStake: this.settings.getMinimumStake() ?? 0,
      ...(this.currentElement && !this.isEmpty && this.errors.of(this.currentElement)),
    };
  }

  private getPossibleWin(): number {
    switch (this.isInputOfSummary() ? this.type.activeType : BetType.Single) {
      case BetType.Single:
        return this.single.possMaxWinnings;
      case BetType.Combi:
        return this.combi.possWinning;
      case BetType.System:
        return this.system.possMaxWinnings;
    }
  }

  /** Without an open field the keypad stands for the total. */
  private isInputOfSummary(): boolean {
    return !this.currentElement || this.isInputTotalStake() || this.isInputWin();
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
