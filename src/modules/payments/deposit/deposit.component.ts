import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Money in: the operator's own element. */
@Component({
  selector: 'deposit',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositComponent {}
