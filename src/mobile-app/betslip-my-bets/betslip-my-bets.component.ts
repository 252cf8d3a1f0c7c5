import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-my-bets',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipMyBetsComponent {}
