import { ChangeDetectionStrategy, Component, inject, input, OnInit } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PaymenticonLoginComponent } from '@modules/user-manager/paymenticon-login/paymenticon-login.component';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { map, of } from 'rxjs';

/** Pays a scanned code in on the payment provider's own page, which tells how that ended as its sign-in page does. */
@Component({
  selector: 'paymenticon-deposit',
  imports: [ModalComponent, ResultModalComponent, SafeUrlPipe],
  templateUrl: '../../user-manager/paymenticon-login/paymenticon-login.component.html',
  styleUrl: '../../user-manager/paymenticon-login/paymenticon-login.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositPaymenticonComponent extends PaymenticonLoginComponent implements OnInit {
  /** A page that is known already. */
  readonly iframeSrc = input<string>();

  private readonly payments = inject(PaymentService);

  /** With a card, the deposit is also a sign-in. */
  protected override tryToLogInAfterSuccess = this.isCardMode;

  override ngOnInit(): void {
    this.takePayCode();
    const address = this.iframeSrc();
    if (address) {
      this.showPage(of({ iframe_src: address }));
    } else if (this.isCardMode) {
      this.showPage(this.emoney.getEmoneyIframeSrc(this.payCode ?? ''));
    } else {
      this.showPage(this.payments.postPaymenticonDepositMethod(this.payCode).pipe(map(({ options }) => options)));
    }
  }
}
