import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipBetCombiComponent } from './betslip-bet-combi.component';
import { BetslipBetsListBaseComponent } from './betslip-bets-list-base.component';
import { BetslipEntryComponent } from './betslip-entry.component';

/** The bets of the combination. */
@Component({
  selector: 'betslip-bets-list-combi',
  imports: [BetslipBetCombiComponent, BetslipEntryComponent],
  template: `
    @for (bets of groupedBets; track bets[0]?.match?.id) {
      <betslip-entry [isConflict]="isInConflict(bets)">
        @for (bet of bets; track bet.selection.id) {
          <betslip-bet-combi [bet]="bet" />
        }
      </betslip-entry>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetsListCombiComponent extends BetslipBetsListBaseComponent {}
