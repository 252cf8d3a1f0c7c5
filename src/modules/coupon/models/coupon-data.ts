import type { BetslipCouponData } from '@modules/betslip/models/place-bet';
import type { CouponType } from '@modules/shared/enums/coupon-type.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import type { DailyReportFigures, DailyReportResponse } from './daily-report';

/** What any coupon may carry, whatever it is for. */
export interface BaseCouponData {
  readonly type: CouponType;
  /** The shop's own copy. Set by the queue. */
  readonly isCopy?: boolean;
  /** Who was signed in when the coupon was asked for. Set by the queue. */
  readonly username?: string;
  /** That is a player: neither the terminal itself nor a cashier. Set by the queue. */
  readonly isLoggedAsPlayer?: boolean;
  /** That is a cashier. Set by the queue. */
  readonly isLoggedAsMerchant?: boolean;
}

type BetCouponType = typeof CouponType.SINGLE | typeof CouponType.COMBI | typeof CouponType.SYSTEM;

/** A placed bet, as the server sends it. */
export interface MyBetCouponData
  extends
    BaseCouponData,
    Pick<MyBet, 'id' | 'uuid' | 'created' | 'currency' | 'bets' | 'totalStake' | 'possibleWinnings'>,
    Partial<Pick<MyBet, 'couponFormat' | 'totalRate' | 'bonusInfo' | 'merchantData'>> {
  readonly type: BetCouponType;
  readonly isReprint?: boolean;
  /** A part of the stake: 0.12 for 12 %. */
  readonly tax?: number | null;
}

/** A betslip that isn't placed yet: a cashier loads it by its code. */
export interface PreviewCouponData extends BaseCouponData, BetslipCouponData {
  readonly type: BetCouponType;
  readonly uuid?: undefined;
  /** The code of the stored betslip. */
  readonly cacheId?: string;
  /** What the odds are multiplied with. */
  readonly boostValue?: string;
}

/** A bet on a whole round of events. */
export interface JackpotCouponData
  extends BaseCouponData, Pick<MyBet, 'id' | 'uuid' | 'created' | 'currency' | 'totalStake' | 'possibleWinnings'> {
  readonly type: typeof CouponType.JACKPOT;
  readonly markets: readonly JackpotMarket[];
  readonly numberOfLines: number;
  readonly stakePerLine: number;
  readonly isReprint?: boolean;
  readonly tax?: number | null;
}

export interface JackpotMarket {
  readonly match: {
    readonly date: string;
    readonly sportsGroups: CouponSportsGroups;
    readonly participants: { readonly home: string; readonly away: string };
  };
  readonly selections: readonly { readonly name: string; readonly isSelected: boolean }[];
}

/** The server names a single one without a list. */
export type CouponSportsGroups = readonly { readonly name: string }[] | { readonly name: string };

export interface PayoutConfirmationCouponData extends BaseCouponData {
  readonly type: typeof CouponType.PAYOUT_CONFIRMATION;
  readonly myBet: MyBet;
}

/** With the person who got the money. */
export interface ExtraPayoutConfirmationCouponData extends BaseCouponData {
  readonly type: typeof CouponType.EXTRA_PAYOUT_CONFIRMATION;
  readonly myBet: MyBet;
  readonly userName: string;
  readonly userSurname: string;
  /** The number of the identity document. */
  readonly userId: string;
}

export interface DailyReportCouponData extends BaseCouponData, DailyReportFigures {
  readonly type: typeof CouponType.DAILY_REPORT;
  readonly dailyReportResponse: DailyReportResponse;
}

export interface MerchantLoginCouponData extends BaseCouponData {
  readonly type: typeof CouponType.MERCHANT_LOGIN;
  /** "merchant:" and the encoded sign-in. */
  readonly qrCodeValue: string;
}

export interface TerminalMapperConfirmationCouponData extends BaseCouponData {
  readonly type: typeof CouponType.TERMINAL_MAPPER_CONFIRMATION;
  readonly terminalMapResponse: { readonly name: string };
}

/** The voucher for money that was taken out of a kiosk. */
export interface TerminalCashoutCouponData extends BaseCouponData {
  readonly type: typeof CouponType.TERMINAL_CASHOUT;
  readonly uuid: string;
  readonly amountOnCoupon: number | null;
  readonly currencyCode: string | null;
}

export type CouponData =
  | MyBetCouponData
  | PreviewCouponData
  | JackpotCouponData
  | PayoutConfirmationCouponData
  | ExtraPayoutConfirmationCouponData
  | DailyReportCouponData
  | MerchantLoginCouponData
  | TerminalMapperConfirmationCouponData
  | TerminalCashoutCouponData;
