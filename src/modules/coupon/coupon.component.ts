import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'coupon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CouponComponent {}
