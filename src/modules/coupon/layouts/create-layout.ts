/*
 * Picks the layout class for a record, first by its type and then, for bets and previews, by uuid,
 * format and the paper's settings. It only constructs the layout; the caller has it filled and
 * drawn.
 */
import { CouponFormat } from '@modules/shared/enums/coupon-format.enum';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import type { CouponData, MyBetCouponData, PreviewCouponData } from '../models/coupon-data';
import type { BaseCoupon } from './base-coupon';
import { BetConfirmationCoupon } from './bet-confirmation-coupon';
import { BetConfirmationTicketCoupon } from './bet-confirmation-ticket-coupon';
import type { CouponPaper } from './coupon-paper';
import { DailyReportCoupon } from './daily-report-coupon';
import { JackpotCoupon } from './jackpot-coupon';
import { LotteryCoupon } from './lottery-coupon';
import { MerchantLoginQrCoupon } from './merchant-login-qr-coupon';
import { ExtraPayoutConfirmationCoupon, PayoutConfirmationCoupon } from './payout-confirmation-coupon';
import { PreviewCoupon } from './preview-coupon';
import { TerminalCashoutCoupon } from './terminal-cashout-coupon';
import { TerminalMapperConfirmationCoupon } from './terminal-mapper-confirmation-coupon';
import { VirtualCompactCoupon } from './virtual-compact-coupon';

/** The layout that a record's format and type ask for. */
export function createLayout(data: CouponData, paper: CouponPaper): BaseCoupon {
  // Each case narrows the record to the data that its layout takes. A new type needs a case here,
  // or its record goes on to the bet layouts.
  switch (data.type) {
    case CouponType.JACKPOT:
      return new JackpotCoupon(data, paper);
    case CouponType.DAILY_REPORT:
      return new DailyReportCoupon(data, paper);
    case CouponType.PAYOUT_CONFIRMATION:
      return new PayoutConfirmationCoupon(data, paper);
    case CouponType.TERMINAL_MAPPER_CONFIRMATION:
      return new TerminalMapperConfirmationCoupon(data, paper);
    case CouponType.EXTRA_PAYOUT_CONFIRMATION:
      return new ExtraPayoutConfirmationCoupon(data, paper);
    case CouponType.MERCHANT_LOGIN:
      return new MerchantLoginQrCoupon(data, paper);
    case CouponType.TERMINAL_CASHOUT:
      return new TerminalCashoutCoupon(data, paper);
    default:
      return createBetLayout(data, paper);
  }
}

function createBetLayout(data: MyBetCouponData | PreviewCouponData, paper: CouponPaper): BaseCoupon {
  // Comes before the formats: without a uuid even a lottery record becomes a preview.
  if (!data.uuid) {
    return new PreviewCoupon(data as PreviewCouponData, paper);
  }
  const bet = data as MyBetCouponData;
  if (bet.couponFormat === CouponFormat.LOTTERY) {
    return new LotteryCoupon(bet, paper);
  }
  if (bet.couponFormat === CouponFormat.VIRTUAL_COMPACT) {
    return new VirtualCompactCoupon(bet, paper);
  }
  // Reached only by the other formats, so lottery and compact virtual bets get their own coupon
  // even where `needsConfirmation` is set. For the rest it decides between the ticket for the
  // cashier and the bet's full coupon.
  return paper.needsConfirmation ? new BetConfirmationTicketCoupon(bet, paper) : new BetConfirmationCoupon(bet, paper);
}
