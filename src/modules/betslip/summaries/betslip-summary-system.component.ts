import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-summary-system',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySystemComponent {}
