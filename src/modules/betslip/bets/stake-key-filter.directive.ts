import { Directive, inject } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetslipBaseClass } from '../shared/base/betslip-base-class';

const MAX_DECIMALS = 2;

/** Keeps keys out of a stake field that can't be part of a stake. */
@Directive({
  selector: '[stakeKeyFilter]',
  host: { '(keydown)': 'onKeydown($event)' },
})
export class StakeKeyFilterDirective extends BetslipBaseClass {
  private readonly settings = inject(BetslipSettingsService);

  /** False for a refused key. Those that write nothing always work: the way out of the field is one of them. */
  onKeydown(event: KeyboardEvent): boolean {
    const { key, ctrlKey, metaKey } = event;
    const isWriting = key.length === 1 && !ctrlKey && !metaKey;
    return !isWriting || (this.settings.allowedKeys.includes(key) && !this.isThirdDecimal(event));
  }

  /** What is selected gives way to the new digit. */
  private isThirdDecimal({ key, target }: KeyboardEvent): boolean {
    const { value = '', selectionStart, selectionEnd } = target as Partial<HTMLInputElement>;
    return this.isNumeric(key) && selectionStart === selectionEnd && this.settings.countDecimals(value) >= MAX_DECIMALS;
  }
}
