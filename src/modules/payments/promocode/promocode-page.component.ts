import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Credits the bonus of a promo code. */
@Component({
  selector: 'promocode-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromocodePageComponent {}
