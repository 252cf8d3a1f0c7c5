import type { CouponCode } from '../blocks/coupon-barcode-block';
import { BetConfirmationCoupon } from './bet-confirmation-coupon';

/** For games that begin every few minutes: as little paper as possible. */
export class VirtualCompactCoupon extends BetConfirmationCoupon {
  protected override readCode(): CouponCode {
    const { id, uuid } = this.data;
    return { margin: 10, code: uuid, number: id };
  }
}
