import { Directive, input } from '@angular/core';

/** Makes a button a switch that is on or off. */
@Directive({
  selector: 'button[betslipSwitch]',
  host: {
    type: 'button',
    role: 'switch',
    class: 'betslip-checkbox',
    '[class.is-active]': 'betslipSwitch()',
    '[attr.aria-checked]': 'betslipSwitch()',
  },
})
export class BetslipSwitchDirective {
  readonly betslipSwitch = input.required<boolean>();
}
