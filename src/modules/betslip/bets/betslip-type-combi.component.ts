/*
 * Renders an element with an empty template and no state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-type-combi',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeCombiComponent {}
