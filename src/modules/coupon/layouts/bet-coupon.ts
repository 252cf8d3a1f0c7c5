import type { JackpotCouponData, MyBetCouponData, PreviewCouponData } from '../models/coupon-data';
import type { CouponSummary } from '../models/coupon-summary';
import type { BaseCoupon } from './base-coupon';

/** A coupon with the sums of a bet. */
export interface BetCoupon<
  Data extends MyBetCouponData | PreviewCouponData | JackpotCouponData,
> extends BaseCoupon<Data> {
  readonly summary: CouponSummary;
}
