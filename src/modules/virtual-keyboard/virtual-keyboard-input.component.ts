/* eslint-disable @typescript-eslint/no-empty-function */
import { ChangeDetectionStrategy, Component, forwardRef, input, output } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';

/** The field for stakes and wanted winnings. */
@Component({
  selector: 'virtual-keyboard-input',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => VirtualKeyboardInputComponent), multi: true },
  ],
})
export class VirtualKeyboardInputComponent implements ControlValueAccessor {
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

  writeValue(_value: string | number | null): void {}

  registerOnChange(_onChange: (value: string) => void): void {}

  registerOnTouched(_onTouched: () => void): void {}

  setDisabledState(_isDisabled: boolean): void {}
}
