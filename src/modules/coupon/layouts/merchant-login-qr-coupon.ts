import { CouponBarcodeBlock } from '../blocks/coupon-barcode-block';
import type { MerchantLoginCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

/** A cashier's sign-in: the code alone, so that nobody knows what a lost one is for. */
export class MerchantLoginQrCoupon extends BaseCoupon<MerchantLoginCouponData> {
  override createCoupon(): void {
    new CouponBarcodeBlock(this).add({ margin: 30, code: this.data.qrCodeValue, isReadable: false });
  }
}
