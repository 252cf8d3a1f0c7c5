/*
 * Cash takes two steps: `payout()` only opens the question, and `confirmMerchantPayout()` sends
 * the request. Any other type is sent at once. Both ways meet in `send()`, which marks the payout
 * as in progress and publishes the answer, and `finish()` takes the mark away again.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { cashToHandOver, cashToPrepare } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { MerchantService } from '@modules/core/api/terminal/merchant.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { MyBetsPayoutService } from './my-bets-payout.service';
import { PayoutDialogComponent } from './payout-dialog.component';
import { PayoutInDoubt } from './payout-in-doubt';

/** The answer of a payout by voucher. */
type PayedOutBet = MyBet & { readonly paymenticonVoucher?: { readonly url?: string } | null };

/** Pays a bet out: in cash, after a question, or by a payment provider's voucher. Its label is its content. */
@Component({
  selector: 'div[my-bets-details-payout-btn]',
  imports: [ModalComponent, PayoutDialogComponent],
  templateUrl: './my-bets-details-payout-btn.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsPayoutBtnComponent {
  private readonly payouts = inject(MyBetsPayoutService);
  private readonly merchant = inject(MerchantService);
  private readonly coupons = inject(CouponService);
  private readonly destroyRef = inject(DestroyRef);

  readonly myBet = input.required<MyBet>();
  readonly cashoutType = input.required<CashoutType>();
  /** The bet is being paid in another way, or has been paid. */
  readonly isLocked = input(false);
  /** From the beginning of a payout until its last dialog is closed, or until it fails. */
  readonly payoutInProgressEvent = output<boolean>();

  protected readonly payoutInProgress = signal(false);
  protected readonly isVoucher = computed(() => this.cashoutType() === CashoutType.PAYMENTICON);
  private readonly voucherFrame = viewChild.required(ModalComponent);
  private readonly cashDialog = viewChild.required(PayoutDialogComponent);

  protected readonly payoutAmount = computed(() => cashToPrepare(this.myBet()).toFixed(2));
  /**
   * Up to ten decimals are kept, so an amount is not rounded to cents: 12.5 gives "12.50" and
   * 1234.125 gives "1234.125", without a thousands separator.
   */
  protected readonly paidAmount = computed(() =>
    cashToHandOver(this.myBet()).toLocaleString('en', {
      minimumFractionDigits: 2,
      maximumFractionDigits: 10,
      useGrouping: false,
    }),
  );

  constructor() {
    // Waits for the rendering, because the dialog has to exist before it can tell anything. Only
    // the cash button does this, or a voucher button beside it would react to the same bet.
    afterRenderEffect(() => {
      const bet = this.myBet();
      if (this.cashoutType() === CashoutType.MERCHANT && this.payouts.isUntold(bet)) {
        // Forgotten first: `isUntold()` is false from here on, so another run of the effect does
        // not open the dialog again.
        this.payouts.forgetSent(bet.uuid);
        this.begin();
        this.cashDialog().tellDoubt(bet);
      }
    });
  }

  protected payout(): void {
    if (this.isLocked() || this.payoutInProgress()) {
      return;
    }
    // Nothing is sent or marked as in progress yet, so closing the question leaves nothing to
    // undo.
    if (this.cashoutType() === CashoutType.MERCHANT) {
      this.merchant.pullOutCashbox();
      this.cashDialog().ask();
      return;
    }
    this.send((answer) => {
      // Without an address there is no dialog to wait for, and the payout is over at once.
      const address = this.isVoucher() && answer.paymenticonVoucher?.url;
      if (address) {
        void this.coupons.addImageToQueue(address);
        this.voucherFrame().show();
      } else {
        this.finish();
      }
    });
  }

  protected confirmMerchantPayout(): void {
    if (this.payoutInProgress()) {
      return;
    }
    // Read before sending: the answer may come after the inputs have changed or the screen was
    // left, and must be told with the amount that was confirmed.
    const bet = this.myBet();
    const dialog = this.cashDialog();
    const amount = this.paidAmount();
    this.send(() => {
      dialog.tellBooked(amount);
      this.payouts.printMerchantPayoutConfirmation(bet);
    }, dialog);
  }

  /** The money or the voucher is handed over while a dialog stands: only then is the payout over. */
  protected finish(): void {
    this.payoutInProgress.set(false);
    // The request is not cancelled with the component, and an output must not emit once its
    // component is destroyed.
    if (!this.destroyRef.destroyed) {
      this.payoutInProgressEvent.emit(false);
    }
  }

  private begin(): void {
    this.payoutInProgress.set(true);
    this.payoutInProgressEvent.emit(true);
  }

  private send(succeed: (answer: PayedOutBet) => void, dialog?: PayoutDialogComponent): void {
    this.begin();
    this.payouts.payout(this.myBet().uuid, this.cashoutType()).subscribe({
      next: (answer) => {
        succeed(answer);
        // Published last, when the dialog is already open and the progress mark keeps this button
        // on the page.
        this.payouts.payedOutMyBetSubject$.next(answer);
      },
      error: (failure: unknown) => {
        // A doubt leaves the payout in progress until the dialog is closed. For other failures the
        // service has already shown a message or published the bet.
        if (dialog && failure instanceof PayoutInDoubt) {
          dialog.tellDoubt(failure.bet);
        } else {
          this.finish();
        }
      },
    });
  }
}
