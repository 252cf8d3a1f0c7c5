import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The payment provider's page for a scanned code. */
@Component({
  selector: 'paymenticon-deposit',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymenticonDepositComponent {}
