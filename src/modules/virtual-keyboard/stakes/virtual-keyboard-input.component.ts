import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  inject,
  input,
  OnChanges,
  OnDestroy,
  output,
  signal,
} from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { decorateCurrency } from '@modules/betslip/base/betslip-amounts';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { UserService } from '@modules/betslip/services/user.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { noop, Subject } from 'rxjs';
import { KeyboardTarget, StakeKind } from '../keyboard-target';
import { KeyboardType } from '../keyboard-type.enum';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

const HIGHEST_AMOUNT = 999_999;
const NO_AMOUNT = '0.00';

/** How screen readers call a field, by its title. */
const LABELS: Readonly<Record<string, string>> = {
  stake: 'valor da aposta',
  'fastbet stake': 'valor da aposta',
  'stake per bet': 'valor por aposta',
  'total stake': 'total da aposta',
};

/**
 * The field for stakes and wanted winnings. A press opens the keypad, which types into it. Its form gets each text; what is
 * left empty is again the amount that stood there before.
 */
@Component({
  selector: 'virtual-keyboard-input',
  template: `
    <button
      type="button"
      aria-haspopup="dialog"
      [attr.name]="name() || null"
      [attr.aria-label]="label() + ' ' + viewValue()"
      [disabled]="disabled()"
      (click)="open()"
    >
      {{ viewValue() }}
    </button>
  `,
  styleUrl: './virtual-keyboard-input.component.scss',
  // The title is no text for the user.
  host: { '[attr.title]': 'null', '[class.is-focused]': 'isFocused()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => VirtualKeyboardInputComponent), multi: true },
  ],
})
export class VirtualKeyboardInputComponent implements ControlValueAccessor, KeyboardTarget, OnChanges, OnDestroy {
  readonly kind = input.required<StakeKind>();
  /** Stands in place of a value that is no number. */
  readonly betslipStakeWithCurrency = input<string>();
  readonly selectionId = input<SelectionId>();
  readonly systemIndex = input<number>();
  readonly name = input('');
  readonly title = input('');
  readonly showCurrency = input(true);
  readonly notClickableWhenMultiplierActive = input(false);

  readonly keyup = output();
  readonly focusEmitter = output({ alias: 'focus' });
  readonly blurEmitter = output({ alias: 'blur' });
  readonly valueChanged$ = new Subject<string>();

  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly user = inject(UserService);
  private readonly userQueries = inject(UserQueries);
  private readonly currency = inject(BetslipSettingsService).currency;

  /** While it is typed the text as it stands, an unfinished one too; else an amount with two decimals. */
  private readonly text = signal(NO_AMOUNT);
  protected readonly isFocused = signal(false);
  protected readonly disabled = signal(false);
  protected readonly label = computed(() => LABELS[this.title()] ?? this.title());
  readonly viewValue = computed(() => {
    const currency = this.showCurrency() ? ` ${this.currency()}` : '';
    const text = this.text();
    return isAmount(text) ? toAmount(text) + currency : this.betslipStakeWithCurrency() || NO_AMOUNT + currency;
  });

  readonly selectionStart = 0;
  /** For who asks as of an input of the page. The keyboard itself goes by the kind. */
  private readonly attributes = new Map<string, string>();
  private valueWhenFocused = '';
  /** Since the field was opened. */
  private hasKeys = false;
  private onChange: (value: string) => void = noop;
  private onTouched: () => void = noop;

  ngOnChanges(): void {
    const fields = { title: this.title(), name: this.name(), valueChanged$: 'true' };
    Object.entries(fields).forEach(([name, value]) => this.setAttribute(name, value));
    if (this.selectionId()) {
      this.setAttribute('selectionId', String(this.selectionId()));
    }
    if (this.systemIndex() !== undefined) {
      this.setAttribute('systemIndex', String(this.systemIndex()));
    }
    if (this.kind() === 'total') {
      this.keyboard.totalStakeField = this;
    }
  }

  ngOnDestroy(): void {
    if (this.keyboard.currentElement === this) {
      this.keyboard.hideKeyboard();
    }
    if (this.keyboard.totalStakeField === this) {
      this.keyboard.totalStakeField = undefined;
    }
  }

  /** The keypad types into the field. */
  get focused(): boolean {
    return this.isFocused();
  }

  get value(): string {
    const text = this.text();
    return this.focused && (text === NO_AMOUNT || text === this.betslipStakeWithCurrency()) ? '' : text;
  }

  /** What the keypad types goes to the form. */
  set value(value: string) {
    if (!this.focused) {
      this.text.set(this.format(value));
      return;
    }
    const text = Number(value) > HIGHEST_AMOUNT ? String(HIGHEST_AMOUNT) : value;
    if (text !== this.text()) {
      this.hasKeys = true;
      this.text.set(text);
      this.onChange(text);
      this.keyup.emit();
    }
  }

  focus(): void {
    if (!this.disabled()) {
      this.focusEmitter.emit();
    }
  }

  /** Without a key nobody is told of a stake: the amount may stand for several. */
  blur(): void {
    if (!this.focused) {
      return;
    }
    const { value } = this;
    this.isFocused.set(false);
    this.removeAttribute('focused');
    this.text.set(this.format(Number(value) > 0 ? value : this.valueWhenFocused));
    this.onChange(this.text());
    this.onTouched();
    if (this.hasKeys) {
      this.keyup.emit();
    }
    this.blurEmitter.emit();
  }

  hasAttribute(name: string): boolean {
    return this.attributes.has(name);
  }

  getAttribute(name: string): string | null {
    return this.attributes.get(name) ?? null;
  }

  setAttribute(name: string, value: string): void {
    this.attributes.set(name, value);
  }

  removeAttribute(name: string): void {
    this.attributes.delete(name);
  }

  // The field has no caret, and no events beside its outputs.
  readonly dispatchEvent = noop;
  readonly setSelectionRange = noop;

  /** What the form writes it knows already. While the user types, the same amount in another form leaves the text alone. */
  writeValue(value: string | number | null): void {
    if (value === null || String(value) === this.value || (this.focused && Number(value) === Number(this.value))) {
      return;
    }
    this.text.set(this.format(value));
    this.valueChanged$.next(this.value);
  }

  registerOnChange(onChange: (value: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  /** The form is in the middle of disabling the field, hence the delay. */
  setDisabledState(isDisabled: boolean): void {
    this.disabled.set(isDisabled);
    if (isDisabled && this.focused) {
      queueMicrotask(() => this.keyboard.hideKeyboard());
    }
  }

  /** The form gets the empty text, but no key was pressed yet: every stake stays as it is. */
  open(): void {
    if (this.disabled() || this.isLockedByBonus()) {
      return;
    }
    if (this.keyboard.currentElement) {
      this.keyboard.hideKeyboard();
    }
    this.valueWhenFocused = this.text();
    this.hasKeys = false;
    this.isFocused.set(true);
    this.text.set('');
    this.onChange('');
    this.setAttribute('focused', 'true');
    this.keyboard.currentKeyboardType = KeyboardType.Keypad;
    this.focus();
    this.keyboard.onFocus(this);
    this.keyboard.overrideInputValueOnFocus();
  }

  private isLockedByBonus(): boolean {
    return (
      this.notClickableWhenMultiplierActive() &&
      this.user.isActivMultiplier() &&
      !this.userQueries.bonusDividedMultiplier$.value
    );
  }

  private format(value: string | number): string {
    return isAmount(value) ? toAmount(value) : this.betslipStakeWithCurrency() || NO_AMOUNT;
  }
}

/** A number at its beginning is enough. */
function isAmount(value: string | number): boolean {
  return Number.isFinite(parseFloat(String(value)));
}

function toAmount(value: string | number): string {
  return decorateCurrency(parseFloat(String(value)));
}
