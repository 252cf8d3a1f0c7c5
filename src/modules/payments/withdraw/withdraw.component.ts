import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Money out: the operator's own element. */
@Component({
  selector: 'withdraw',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawComponent {}
