import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipActionsTypesButtonsComponent } from '@mobile-app/betslip/actions/betslip-actions-types-buttons.component';
import { BetslipBetsListSingleComponent } from './betslip-bets-list-single.component';
import { BetslipTypeBaseComponent } from './betslip-type-base.component';

/** The tab of single bets. */
@Component({
  selector: 'betslip-type-single',
  imports: [BetslipActionsTypesButtonsComponent, BetslipBetsListSingleComponent],
  template: `
    <div [class.active]="activeType === Type.Single">
      <betslip-bets-list-single />
      <betslip-actions-types-buttons />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeSingleComponent extends BetslipTypeBaseComponent {}
