/*
 * Prints the rows of the ordinary payout first, then a line, then the name, surname and number of
 * the person, all in the parent's row style.
 */
import type { ExtraPayoutConfirmationCouponData } from '../models/coupon-data';
import { PayoutSummaryBlock } from './payout-summary-block';

/** With the person who has got the money. */
export class ExtraPayoutSummaryBlock extends PayoutSummaryBlock<ExtraPayoutConfirmationCouponData> {
  override add(): void {
    super.add();
    this.addLine(9);
    const { userName, userSurname, userId } = this.data;
    this.addRow('userName', userName);
    this.addRow('userSurname', userSurname);
    this.addRow('userId', userId);
  }
}
