import { Directive, inject, signal } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

/** A form control of our own that holds a text. */
@Directive()
export abstract class ValueAccessorBase implements ControlValueAccessor {
  protected readonly innerValue = signal('');
  protected readonly isDisabled = signal(false);
  private onChangeCallback: (value: string) => void = () => undefined;
  protected onTouchedCallback: () => void = () => undefined;

  constructor() {
    inject(NgControl, { self: true }).valueAccessor = this;
  }

  /** The form's own value: it isn't told of it. */
  writeValue(value: unknown): void {
    this.innerValue.set(typeof value === 'string' ? value : '');
  }

  registerOnChange(onChange: (value: string) => void): void {
    this.onChangeCallback = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouchedCallback = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  /** The user's. */
  protected changeValue(value: string): void {
    this.innerValue.set(value);
    this.onChangeCallback(value);
  }
}
