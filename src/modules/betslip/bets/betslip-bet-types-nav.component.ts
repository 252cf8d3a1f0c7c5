/*
 * Renders an element with an empty template, without inputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-bet-types-nav',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetTypesNavComponent {}
