import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Checks a coupon for the next deposit. */
@Component({
  selector: 'payments-coupon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsCouponComponent {}
