import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BetslipBaseComponent } from '@modules/betslip/shared/base/betslip-base.component';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** What is wrong with the stake of one bet. */
@Component({
  selector: 'betslip-selection-errors',
  imports: [StakePipe],
  template: `
    @if (possibleWinBelowStake()) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
    @if (underMinimumStake() && minimumStake) {
      <p class="kr-form-error">O valor mínimo de aposta permitido é de {{ minimumStake | stake: currency }}</p>
    }
    @if (limitExceed() && limit()) {
      <p class="kr-form-error">Valor máximo de aposta permitido é de {{ limit() | stake: currency }}</p>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class SelectionErrorsListComponent extends BetslipBaseComponent {
  readonly possibleWinBelowStake = input(false);
  readonly underMinimumStake = input(false);
  readonly limitExceed = input(false);
  readonly limit = input<number>();
}
