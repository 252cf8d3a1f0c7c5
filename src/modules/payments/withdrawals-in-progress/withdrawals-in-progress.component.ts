import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The withdrawals that still can be cancelled. */
@Component({
  selector: 'withdrawals-in-progress',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalsInProgressComponent {}
