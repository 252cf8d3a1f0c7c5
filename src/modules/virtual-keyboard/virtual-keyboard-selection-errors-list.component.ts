import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { SelectionErrorsData } from './stake-errors';

/** What is wrong with the stake that is being typed, or with any of several. */
@Component({
  selector: 'betslip-virtual-keyboard-selection-errors',
  imports: [StakePipe],
  template: `
    @if (errors().possibleWinBelowStake) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
    @if (errors().underMinimumStake) {
      <p class="kr-form-error">
        O valor mínimo de aposta permitido é de {{ errors().minimumStake | stake: currency() }}
      </p>
    }
    @if (errors().limitExceed) {
      <p class="kr-form-error">Valor máximo de aposta permitido é de {{ errors().limit | stake: currency() }}</p>
    }
    @if (errors().multiLimitExceed) {
      <p class="kr-form-error">O valor máximo permitido de aposta para uma das seleções foi excedido</p>
    }
    @if (errors().multiUnderMinimumStake) {
      <p class="kr-form-error">
        O valor mínimo de aposta permitido por seleção é de {{ errors().minimumStake | stake: currency() }}
      </p>
    }
    @if (errors().multiPossibleWinBelowStake) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
  `,
  styles: ':host { display: block; }',
  host: { 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualKeyboardSelectionErrorsListComponent {
  readonly errors = input.required<SelectionErrorsData>();

  protected readonly currency = toSignal(inject(BetslipSettingsService).currency$);
}
