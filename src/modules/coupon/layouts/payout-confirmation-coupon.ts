/*
 * Puts the confirmation of a payout on paper as title, summary, footer and barcode. createCoupon
 * fixes that order and calls addSummary for the one part that differs, so the variant with the
 * receiver's details overrides that step alone and inherits the rest.
 */
import { CouponBarcodeBlock } from '../blocks/coupon-barcode-block';
import { CouponFooterBlock } from '../blocks/coupon-footer-block';
import { CouponTitleBlock } from '../blocks/coupon-title-block';
import { ExtraPayoutSummaryBlock } from '../blocks/extra-payout-summary-block';
import { PayoutSummaryBlock } from '../blocks/payout-summary-block';
import type { ExtraPayoutConfirmationCouponData, PayoutConfirmationCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

/** Confirms that a bet was paid. It has no code: nobody shall be paid for it. */
export class PayoutConfirmationCoupon<
  Data extends PayoutConfirmationCouponData | ExtraPayoutConfirmationCouponData = PayoutConfirmationCouponData,
> extends BaseCoupon<Data> {
  override createCoupon(): void {
    // Checked before the first block is added, so a missing bet throws and leaves no half-built
    // coupon.
    if (!this.data.myBet) {
      throw new Error('missing myBet');
    }
    super.createCoupon();
    new CouponTitleBlock(this).add('payoutConfirmation');
    this.addSummary();
    new CouponFooterBlock(this).add();
    new CouponBarcodeBlock(this).add({ margin: 30, number: this.data.myBet.id });
  }

  /**
   * Has to add its block itself, since createCoupon uses no return value.
   */
  protected addSummary(): void {
    new PayoutSummaryBlock(this).add();
  }
}

export class ExtraPayoutConfirmationCoupon extends PayoutConfirmationCoupon<ExtraPayoutConfirmationCouponData> {
  protected override addSummary(): void {
    new ExtraPayoutSummaryBlock(this).add();
  }
}
