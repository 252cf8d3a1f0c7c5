import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-type-single',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeSingleComponent {}
