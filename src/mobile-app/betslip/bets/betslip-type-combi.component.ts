/*
 * Shows the combination's bets above the action buttons and marks its wrapper as active while the
 * combination is the chosen type. On creation it also prompts the bonus service once.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BetslipActionsTypesButtonsComponent } from '@mobile-app/betslip/actions/betslip-actions-types-buttons.component';
import { BonusService } from '@modules/bonus/bonus.service';
import { BetslipBetsListCombiComponent } from './betslip-bets-list-combi.component';
import { BetslipTypeBaseComponent } from './betslip-type-base.component';

/** The tab of the combination. */
@Component({
  selector: 'betslip-type-combi',
  imports: [BetslipActionsTypesButtonsComponent, BetslipBetsListCombiComponent],
  template: `
    <div [class.active]="activeType === Type.Combi">
      <betslip-bets-list-combi />
      <betslip-actions-types-buttons />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipTypeCombiComponent extends BetslipTypeBaseComponent {
  constructor() {
    super();
    // Sent once per created tab, not at each change of type. It must follow super(), and inject is
    // still allowed here because the constructor is an injection context.
    inject(BonusService).checkInitialTotalStakeNotDividedBonusMoney$.next();
  }
}
