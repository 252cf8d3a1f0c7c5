/*
 * Shows the operator's deposit element inside payment-element, which covers the wait for its
 * bundle. PaymentPage drives the lifecycle and calls tellShown with true on opening and with false
 * on closing.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { PaymentElementComponent } from '../payment-element.component';
import { PaymentPage } from '../payment-page';

/** Money in. */
@Component({
  selector: 'deposit',
  imports: [PaymentElementComponent],
  template: `
    <payment-element name="el-sb-deposit-selector">
      <el-sb-deposit-selector />
    </payment-element>
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositComponent extends PaymentPage {
  protected override tellShown(isShown: boolean): void {
    this.page.setUpDepositPageView(isShown);
  }
}
