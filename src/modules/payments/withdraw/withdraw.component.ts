/*
 * Shows the withdrawal selector, a custom element, inside the payment element wrapper under the
 * same name. Everything else comes from PaymentPage; only the report of being shown is specific to
 * withdrawals.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { PaymentElementComponent } from '../payment-element.component';
import { PaymentPage } from '../payment-page';

/** Money out. */
@Component({
  selector: 'withdraw',
  imports: [PaymentElementComponent],
  template: `
    <payment-element name="el-sb-withdraw-selector">
      <el-sb-withdraw-selector />
    </payment-element>
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawComponent extends PaymentPage {
  protected override tellShown(isShown: boolean): void {
    this.page.setUpWithdrawPageView(isShown);
  }
}
