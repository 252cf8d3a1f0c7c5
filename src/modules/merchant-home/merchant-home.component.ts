import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'merchant-home',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MerchantHomeComponent {}
