import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipBetsListSingleComponent } from './betslip-bets-list-single.component';
import { BetslipTypeBaseComponent } from './betslip-type-base.component';

/** The tab of single bets. */
@Component({
  selector: 'betslip-type-single',
  imports: [BetslipBetsListSingleComponent],
  template: `
    <div [class.active]="activeType === Type.Single">
      <betslip-bets-list-single />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeSingleComponent extends BetslipTypeBaseComponent {}
