/*
 * Lays out a bet, a betslip or a jackpot as title, bets, sums, footer and code. The sums are
 * worked out once in the constructor, and createCoupon then adds the blocks in a fixed order. A
 * subclass changes the title, addBets or readCode and keeps that order.
 */
import { CouponBarcodeBlock, CouponCode } from '../blocks/coupon-barcode-block';
import { CouponBetsOverviewBlock } from '../blocks/coupon-bets-overview-block';
import { CouponFooterBlock } from '../blocks/coupon-footer-block';
import { CouponSummaryBlock } from '../blocks/coupon-summary-block';
import { CouponTitleBlock } from '../blocks/coupon-title-block';
import type { JackpotCouponData, MyBetCouponData, PreviewCouponData } from '../models/coupon-data';
import { CouponSummary, summarizeBet, summarizeJackpot } from '../models/coupon-summary';
import { CouponTextKey, translate } from '../texts';
import { BaseCoupon } from './base-coupon';
import type { CouponPaper } from './coupon-paper';

/** A betslip that isn't placed yet. Coupons of placed bets have the same order. */
export class PreviewCoupon<
  Data extends MyBetCouponData | PreviewCouponData | JackpotCouponData = PreviewCouponData,
> extends BaseCoupon<Data> {
  readonly summary: CouponSummary;
  protected readonly title: CouponTextKey = 'previewTicket';

  constructor(data: Data, paper: CouponPaper) {
    super(data, paper);
    // The paper's rate type is needed because the total odds become text here. A jackpot's summary
    // has none.
    this.summary = data.type === 'jackpot' ? summarizeJackpot(data) : summarizeBet(data, paper.rateType);
  }

  override createCoupon(): void {
    super.createCoupon();
    new CouponTitleBlock(this).add(this.title);
    this.addBets();
    new CouponSummaryBlock(this).add();
    new CouponFooterBlock(this).add();
    new CouponBarcodeBlock(this).add(this.readCode());
  }

  protected addBets(): void {
    new CouponBetsOverviewBlock(this).add();
  }

  protected readCode(): CouponCode {
    // Data without a cacheId gives an undefined code, while the margin and the notice stay the
    // same.
    const code = 'cacheId' in this.data ? this.data.cacheId : undefined;
    return { margin: 20, code, notice: translate('notConfirmation') };
  }
}
