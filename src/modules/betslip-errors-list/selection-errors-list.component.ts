import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BetslipBaseComponent } from '@modules/betslip/shared/base/betslip-base.component';

/** What is wrong with the stake of one bet. */
@Component({
  selector: 'betslip-selection-errors',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class SelectionErrorsListComponent extends BetslipBaseComponent {
  readonly possibleWinBelowStake = input(false);
  readonly underMinimumStake = input(false);
  readonly limitExceed = input(false);
  readonly limit = input<number>();
}
