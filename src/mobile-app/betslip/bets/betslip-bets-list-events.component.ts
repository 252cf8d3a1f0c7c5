import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipBetEventsComponent } from './betslip-bet-events.component';
import { BetslipBetsListBaseComponent } from './betslip-bets-list-base.component';
import { BetslipEntryComponent } from './betslip-entry.component';

/** The bets of the system. Those that are left out stand by themselves. */
@Component({
  selector: 'betslip-bets-list-events',
  imports: [BetslipBetEventsComponent, BetslipEntryComponent],
  template: `
    @for (bets of groupedBetsByActivity; track bets[0]?.selection?.id) {
      <betslip-entry [isConflict]="isInConflict(bets)">
        @for (bet of bets; track bet.selection.id) {
          <betslip-bet-events [bet]="bet" />
        }
      </betslip-entry>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetsListEventsComponent extends BetslipBetsListBaseComponent {}
