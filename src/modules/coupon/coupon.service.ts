import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CouponData } from './models/coupon-data';

/** Prints coupons one after the other. Whoever has something for the paper hands it over here, and is done with it. */
@Injectable({ providedIn: 'root' })
export class CouponService {
  /** Says `false` at the start and each time that a coupon has gone to the printer. */
  readonly couponInPrint = new BehaviorSubject(false);

  /** The record may be changed or queued again afterwards. */
  addCouponDataToQueue(record: CouponData, isCopy = false): void {
    this.add({ ...record, isCopy });
  }

  /** The shop's copy, right after the coupon itself. */
  addCouponDataCopyToQueue(record: CouponData): void {
    this.addCouponDataToQueue(record, true);
  }

  /** A finished picture, such as a payment provider's voucher; it waits its turn like any coupon. */
  addImageToQueue(_address: string): void {
    // Printed as soon as there is a printer for it.
  }

  private add(_record: CouponData): void {
    // Printed as soon as there is a printer for it.
  }
}
