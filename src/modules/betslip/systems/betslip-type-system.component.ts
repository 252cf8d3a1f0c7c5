/*
 * Renders nothing: an empty template behind a selector, without any state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-type-system',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeSystemComponent {}
