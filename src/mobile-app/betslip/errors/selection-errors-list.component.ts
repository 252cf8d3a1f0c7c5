/*
 * Renders up to three stake messages for one bet. It checks no stake itself: the parent hands in
 * the flags and the limit, and the settings service gives the minimum stake and the currency.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** What is wrong with the stake of one bet. */
@Component({
  selector: 'betslip-selection-errors',
  imports: [StakePipe],
  template: `
    @if (possibleWinBelowStake()) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
    @if (underMinimumStake() && settings.getMinimumStake(); as minimumStake) {
      <p class="kr-form-error">
        O valor mínimo de aposta permitido é de {{ minimumStake | stake: settings.currency() }}
      </p>
    }
    @if (limitExceed() && limit()) {
      <p class="kr-form-error">Valor máximo de aposta permitido é de {{ limit() | stake: settings.currency() }}</p>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class SelectionErrorsListComponent {
  protected readonly settings = inject(BetslipSettingsService);

  readonly possibleWinBelowStake = input(false);
  /**
   * Shows nothing while the settings give no minimum stake or one of 0, since the template needs
   * an amount to print.
   */
  readonly underMinimumStake = input(false);
  readonly limitExceed = input(false);
  /**
   * Needed along with limitExceed: if it is undefined or 0, the flag alone brings no message.
   */
  readonly limit = input<number>();
}
