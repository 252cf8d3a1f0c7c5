import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-summary-single',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySingleComponent {}
