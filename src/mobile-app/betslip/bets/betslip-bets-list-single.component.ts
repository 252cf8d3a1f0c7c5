import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipBetSingleComponent } from './betslip-bet-single.component';
import { BetslipBetsListBaseComponent } from './betslip-bets-list-base.component';
import { BetslipEntryComponent } from './betslip-entry.component';

/** The single bets, each with its own stake. */
@Component({
  selector: 'betslip-bets-list-single',
  imports: [BetslipBetSingleComponent, BetslipEntryComponent],
  template: `
    @for (bets of groupedBets; track bets[0]?.match?.id) {
      <betslip-entry [isConflict]="isInConflict(bets)">
        @for (bet of bets; track bet.selection.id) {
          <betslip-bet-single [bet]="bet" />
        }
      </betslip-entry>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetsListSingleComponent extends BetslipBetsListBaseComponent {}
