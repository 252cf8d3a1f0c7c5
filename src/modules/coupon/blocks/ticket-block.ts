/*
 * Prints two notes for a ticket that still has to be exchanged at the cashier: what the paper is,
 * and when it runs out. Both wrap their texts to a width 40 less than the paper's.
 */
import { formatDate } from '@modules/shared/helpers/date';
import type { MyBetCouponData } from '../models/coupon-data';
import { translate } from '../texts';
import { CouponBlock } from './coupon-block';

/** Sends the customer to the cashier. */
export class TicketInformationBlock extends CouponBlock<MyBetCouponData> {
  add(): void {
    const width = this.tools.width - 40;
    const header = this.coupon.text(translate('notABetConfirmation'), 'ticket_information_header', { width });
    this.addVerticalElement(this.tools.alignSprite(header, 'center'), 20);
    const text = this.coupon.text(translate('pleaseExchangeTicket'), 'ticket_information', { width });
    this.addVerticalElement(this.tools.alignSprite(text, 'left'), 20);
  }
}

/** Says until when the cashier takes the ticket. */
export class TicketExpiryBlock extends CouponBlock<MyBetCouponData> {
  add(): void {
    // Date.parse() gives milliseconds, so the time that the settings allow has to be in
    // milliseconds as well: 600000 would put the end ten minutes after the bet was made.
    const end = Date.parse(this.data.created) + this.paper.merchant.couponMerchantConfirmation.preBetLiveTime;
    const expiry = formatDate(end, 'MMM d, yyyy HH:mm');
    const text = [translate('after'), expiry, translate('exchangeImpossible')].join(' ');
    const item = this.coupon.text(text, 'ticket_information', { width: this.tools.width - 40 });
    this.addVerticalElement(this.tools.alignSprite(item, 'left'), 20);
  }
}
