/*
 * Builds the daily report from the common header, a title, the summary and the footer, called in
 * the order in which they are to stand on the paper.
 */
import { CouponFooterBlock } from '../blocks/coupon-footer-block';
import { CouponTitleBlock } from '../blocks/coupon-title-block';
import { DailyReportSummaryBlock } from '../blocks/daily-report-summary-block';
import type { DailyReportCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

export class DailyReportCoupon extends BaseCoupon<DailyReportCouponData> {
  override createCoupon(): void {
    super.createCoupon();
    new CouponTitleBlock(this).add('reportSummary');
    new DailyReportSummaryBlock(this).add();
    new CouponFooterBlock(this).add();
  }
}
