import { CouponBarcodeBlock } from '../blocks/coupon-barcode-block';
import { TicketExpiryBlock, TicketInformationBlock } from '../blocks/ticket-block';
import { encodeTicket } from '../codes/encode-ticket';
import type { MyBetCouponData } from '../models/coupon-data';
import { BaseCoupon } from './base-coupon';

/** What a customer exchanges at the cashier's for the bet's own coupon. */
export class BetConfirmationTicketCoupon extends BaseCoupon<MyBetCouponData> {
  /** It has nothing to leave out, but a second try may go well. */
  override readonly hasShortForm = true;

  override createCoupon(): void {
    super.createCoupon();
    new TicketInformationBlock(this).add();
    new TicketExpiryBlock(this).add();
    new CouponBarcodeBlock(this).add({ margin: 30, code: encodeTicket(this.data.uuid), isReadable: false });
  }
}
