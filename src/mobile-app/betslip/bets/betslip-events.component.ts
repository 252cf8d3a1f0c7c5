import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BetslipBetsListEventsComponent } from './betslip-bets-list-events.component';

/** The picks of a system, above its variants. */
@Component({
  selector: 'betslip-events',
  imports: [BetslipBetsListEventsComponent],
  template: '<betslip-bets-list-events />',
  // The picks change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipEventsComponent {}
