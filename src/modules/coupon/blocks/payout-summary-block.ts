/*
 * Prints the figures of a payout, one to a row, in the order in which payoutFigures() gives them.
 * That function decides which figures there are, with the threshold for the payout tax from the
 * paper; this class just rounds them to two decimals and adds the currency. A subclass can add
 * rows of its own through addRow().
 */
import { roundStake } from '@modules/shared/helpers/round-stake';
import type { ExtraPayoutConfirmationCouponData, PayoutConfirmationCouponData } from '../models/coupon-data';
import { payoutFigures } from '../models/payout-figures';
import { CouponTextKey, translate } from '../texts';
import { CouponBlock } from './coupon-block';

/** How a payout was worked out. */
export class PayoutSummaryBlock<
  Data extends PayoutConfirmationCouponData | ExtraPayoutConfirmationCouponData = PayoutConfirmationCouponData,
> extends CouponBlock<Data> {
  add(): void {
    const { myBet } = this.data;
    // A bet without a number loses the line below it, too.
    if (myBet.id) {
      this.addRow('couponNumber', String(myBet.id));
      this.addLine(9);
    }
    for (const { label, value } of payoutFigures(myBet, this.paper.payoutTaxThreshold)) {
      this.addRow(label, `${roundStake(value).toFixed(2)} ${myBet.currency}`);
    }
  }

  protected addRow(label: CouponTextKey, value: string): void {
    this.addVerticalElement(this.row(`${translate(label)}: `, 'semibold_italic_18', value, 'semibold_italic_18'), 12);
  }
}
