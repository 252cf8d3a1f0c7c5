import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-errors-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipErrorsListComponent {}
