import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipComponent {}
