import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import type { CouponData } from './coupon-data';

/** Several single bets, each with a stake of its own, on one coupon. */
export function isMultisingle(data: CouponData): boolean {
  return data.type === CouponType.SINGLE && data.bets.length > 1;
}
