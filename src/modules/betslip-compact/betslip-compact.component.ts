import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-compact',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipCompactComponent {}
