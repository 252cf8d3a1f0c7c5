import type { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import type { BetslipCouponData } from '@modules/betslip/models/place-bet';
import type { CouponRateBoostData } from '@modules/betslip/models/rate-boost';

/** A pick of the cashier's betslip, as the customer sees it. */
export interface SummaryBet {
  readonly isBanker: boolean;
  readonly isSuspended: boolean;
  readonly match: Pick<BetslipBet['match'], 'participants' | 'stats' | 'isLive' | 'sportsGroups'>;
  readonly market: Pick<BetslipBet['market'], 'name'>;
  readonly selection: Pick<BetslipBet['selection'], 'name' | 'rate'>;
  readonly stake: number;
}

export type SummaryOfBetslip = Omit<BetslipCouponData, 'bets'> & { readonly bets: readonly SummaryBet[] };

/** One of the two; the other one stays as it was told before. */
export interface CouponSummary {
  readonly couponData?: SummaryOfBetslip;
  /** What isn't a number there has become null on its way. */
  readonly couponRateBoostData?: CouponRateBoostData;
}
