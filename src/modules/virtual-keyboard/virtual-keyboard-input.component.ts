import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  forwardRef,
  inject,
  input,
  OnDestroy,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { VirtualKeyboardService } from './virtual-keyboard.service';

const HIGHEST_AMOUNT = 999_999;
const NO_AMOUNT = '0.00';

/** How screen readers call a field, by its title. */
const LABELS: Readonly<Record<string, string>> = {
  stake: 'valor da aposta',
  'stake per bet': 'valor por aposta',
  'total stake': 'total da aposta',
};

/**
 * The field for stakes and wanted winnings. Its form gets each text while the user types; what they leave empty is again
 * the amount that stood there before.
 */
@Component({
  selector: 'virtual-keyboard-input',
  template: `
    <input
      #field
      type="text"
      inputmode="decimal"
      autocomplete="off"
      enterkeyhint="done"
      [attr.name]="name()"
      [attr.aria-label]="label()"
      [disabled]="disabled()"
      [value]="text()"
      (focus)="onFocus()"
      (blur)="onBlur()"
      (input)="onInput(field.value)"
      (keydown.enter)="field.blur()"
      (keyup)="$event.stopPropagation()"
    />
    @if (showCurrency()) {
      <span class="currency">{{ currency }}</span>
    }
  `,
  styleUrl: './virtual-keyboard-input.component.scss',
  // The title is no text for the user.
  host: { '[attr.title]': 'null' },
  // The currency changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => VirtualKeyboardInputComponent), multi: true },
  ],
})
export class VirtualKeyboardInputComponent implements ControlValueAccessor, OnDestroy {
  /** Stands in place of a value that is no number. */
  readonly betslipStakeWithCurrency = input<string>();
  readonly selectionId = input<SelectionId>();
  readonly systemIndex = input<number>();
  readonly name = input('');
  readonly title = input('');
  readonly showCurrency = input(true);
  readonly notClickableWhenMultiplierActive = input(false);

  protected readonly label = computed(() => LABELS[this.title()] ?? this.title());

  readonly keyup = output();
  readonly focusEmitter = output({ alias: 'focus' });
  readonly blurEmitter = output({ alias: 'blur' });

  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  protected readonly text = signal(NO_AMOUNT);
  protected readonly disabled = signal(false);
  /** The keyboard types into the field. */
  focused = false;
  private valueWhenFocused = '';
  private onChange?: (value: string) => void;
  private onTouched?: () => void;

  get currency(): string {
    return this.settings.getCurrency() ?? '';
  }

  ngOnDestroy(): void {
    if (this.focused) {
      this.releaseKeyboard();
    }
  }

  blur(): void {
    this.field()?.nativeElement.blur();
  }

  /** While the user types, the same amount in another form leaves the text alone. */
  writeValue(value: string | number | null): void {
    const isTyped = this.focused && Number(value) === Number(this.text());
    if (value !== null && !isTyped) {
      this.show(this.format(value));
    }
  }

  registerOnChange(onChange: (value: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  /** Browsers don't tell of a blur when a field is disabled. The form is in the middle of doing so, hence the delay. */
  setDisabledState(isDisabled: boolean): void {
    this.disabled.set(isDisabled);
    if (isDisabled && this.focused) {
      queueMicrotask(() => this.blur());
    }
  }

  protected onFocus(): void {
    this.focused = true;
    this.valueWhenFocused = this.text();
    this.keyboard.currentElement = this.field()?.nativeElement;
    this.keyboard.focused = true;
    // The first key replaces the amount.
    this.field()?.nativeElement.select();
    this.focusEmitter.emit();
  }

  protected onInput(typed: string): void {
    const text = toAmountText(typed);
    this.show(Number(text) > HIGHEST_AMOUNT ? String(HIGHEST_AMOUNT) : text);
    this.publish();
  }

  /** Without a key nothing is told: the amount may stand for several stakes. */
  protected onBlur(): void {
    const typed = this.text();
    this.show(this.format(Number(typed) > 0 ? typed : this.valueWhenFocused));
    if (Number(this.text()) !== Number(typed)) {
      this.publish();
    }
    this.focused = false;
    this.releaseKeyboard();
    this.onTouched?.();
    this.blurEmitter.emit();
  }

  private publish(): void {
    this.onChange?.(this.text());
    this.keyup.emit();
  }

  /** Also when it is the text that was last shown: the user may have typed something else since. */
  private show(text: string): void {
    this.text.set(text);
    const field = this.field()?.nativeElement;
    if (field && field.value !== text) {
      field.value = text;
    }
  }

  private format(value: string | number): string {
    const isAmount = value !== '' && Number.isFinite(Number(value));
    return isAmount ? roundStake(Number(value)).toFixed(2) : this.betslipStakeWithCurrency() || NO_AMOUNT;
  }

  private releaseKeyboard(): void {
    this.keyboard.currentElement = undefined;
    this.keyboard.focused = false;
  }
}

/** The digits, and after the first point or comma two of them. */
function toAmountText(typed: string): string {
  const [whole = '', ...decimals] = typed.replace(/[^\d.,]/g, '').split(/[.,]/);
  return decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, 2)}` : whole;
}
