import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BetslipRateComponent } from '@modules/betslip/bets/betslip-rate.component';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';

/** What is being placed beside the stream: the market, the pick and its odds. */
@Component({
  selector: 'picked-odds',
  imports: [BetslipRateComponent],
  template: `
    <p class="market">{{ bet().market.name }}</p>
    <p class="pick">
      <span>{{ bet().selection.name }}</span>
      <betslip-rate [selection]="bet().selection" />
    </p>
  `,
  styles: `
    :host {
      display: block;
    }

    .market {
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }

    .pick {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font: var(--kv-type-name);
    }

    betslip-rate {
      margin-right: -6px;
    }
  `,
  // A bet changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class PickedOddsComponent {
  readonly bet = input.required<BetslipBet>();
}
