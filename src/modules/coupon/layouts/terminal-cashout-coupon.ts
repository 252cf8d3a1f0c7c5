/*
 * Lays out a cashout voucher as a title and a barcode, whose code is the terminal's configured
 * prefix followed by the uuid.
 */
import { roundStake } from '@modules/shared/helpers/round-stake';
import { CouponBarcodeBlock } from '../blocks/coupon-barcode-block';
import { CouponTitleBlock } from '../blocks/coupon-title-block';
import type { TerminalCashoutCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

/** The voucher for what was left in a kiosk: a cashier pays it. */
export class TerminalCashoutCoupon extends BaseCoupon<TerminalCashoutCouponData> {
  override createCoupon(): void {
    super.createCoupon();
    const { uuid, amountOnCoupon, currencyCode } = this.data;
    new CouponTitleBlock(this).add('voucher');
    // The amount is left out when it is null or 0 or has no currency. A rounded 12.5 in EUR reads
    // "12.50 EUR".
    new CouponBarcodeBlock(this).add({
      margin: 30,
      code: this.paper.terminal.coupon.cashoutPrefix + uuid,
      amount: amountOnCoupon && currencyCode ? `${roundStake(amountOnCoupon).toFixed(2)} ${currencyCode}` : undefined,
      showsLifeTime: true,
    });
  }
}
