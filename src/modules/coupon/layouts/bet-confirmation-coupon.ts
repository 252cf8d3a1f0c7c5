/*
 * Extends the preview with a title, the selections and a code of its own for a placed bet.
 * `addBets` decides whether the selections are printed, so a subclass replaces only
 * `addSelections` and keeps the short form.
 */
import type { CouponCode } from '../blocks/coupon-barcode-block';
import { CouponBetsBlock } from '../blocks/coupon-bets-block';
import type { JackpotCouponData, MyBetCouponData } from '../models/coupon-data';
import type { CouponTextKey } from '../texts';
import { PreviewCoupon } from './preview-coupon';

/** A placed bet with all its selections; without them where the printer can't take so much. */
export class BetConfirmationCoupon<
  Data extends MyBetCouponData | JackpotCouponData = MyBetCouponData,
> extends PreviewCoupon<Data> {
  override readonly hasShortForm = true;
  protected override readonly title: CouponTextKey = 'confirmationOfTheBet';

  protected override addBets(): void {
    if (this.paper.isShort) {
      super.addBets();
    } else {
      this.addSelections();
    }
  }

  protected addSelections(): void {
    // The cast leaves jackpot records out of the type; `JackpotCoupon` overrides this method, so
    // they don't get here.
    new CouponBetsBlock(this as BetConfirmationCoupon).add();
  }

  protected override readCode(): CouponCode {
    const { id, uuid } = this.data;
    return { margin: 20, code: this.paper.terminal.coupon.betslipPrefix + uuid, number: id };
  }
}
