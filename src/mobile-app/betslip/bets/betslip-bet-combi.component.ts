import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetRowComponent } from './bet-row.component';
import { BetslipBetBaseComponent } from './betslip-bet-base.component';

/** A pick of the combination. */
@Component({
  selector: 'betslip-bet-combi',
  imports: [BetRowComponent],
  template: '<bet-row [row]="this" />',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetCombiComponent extends BetslipBetBaseComponent {}
