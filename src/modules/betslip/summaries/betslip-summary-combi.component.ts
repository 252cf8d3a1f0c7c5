import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-summary-combi',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummaryCombiComponent {}
