import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** What is wrong with the stake that is being typed, or with any of several. */
@Component({
  selector: 'betslip-virtual-keyboard-selection-errors',
  imports: [StakePipe],
  template: `
    @if (possibleWinBelowStake()) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
    @if (underMinimumStake()) {
      <p class="kr-form-error">O valor mínimo de aposta permitido é de {{ minimumStake() | stake: currency() }}</p>
    }
    @if (limitExceed()) {
      <p class="kr-form-error">Valor máximo de aposta permitido é de {{ limit() | stake: currency() }}</p>
    }
    @if (multiLimitExceed()) {
      <p class="kr-form-error">O valor máximo permitido de aposta para uma das seleções foi excedido</p>
    }
    @if (multiUnderMinimumStake()) {
      <p class="kr-form-error">
        O valor mínimo de aposta permitido por seleção é de {{ minimumStake() | stake: currency() }}
      </p>
    }
    @if (multiPossibleWinBelowStake()) {
      <p class="kr-form-error">O valor de ganhos possíveis é menor que a aposta</p>
    }
  `,
  styles: ':host { display: block; }',
  host: { 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualKeyboardSelectionErrorsListComponent {
  readonly possibleWinBelowStake = input(false);
  readonly underMinimumStake = input(false);
  readonly limitExceed = input(false);
  readonly multiLimitExceed = input(false);
  readonly multiUnderMinimumStake = input(false);
  readonly multiPossibleWinBelowStake = input(false);
  readonly minimumStake = input(0);
  readonly limit = input(0);

  protected readonly currency = toSignal(inject(BetslipSettingsService).currency$);
}
