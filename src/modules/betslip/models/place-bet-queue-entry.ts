import { BetslipBet } from '../classes/betslip-bet';
import { PlaceBetQueueStatus } from '../enums/place-bet-queue-status.enum';
import { BetslipCouponData } from './place-bet';

export interface PlaceBetQueueStatusUpdate {
  readonly queueId: number;
  readonly status: PlaceBetQueueStatus;
  readonly errorCode?: number | string;
  readonly errorMessage?: string;
}

/** One placement on its way, or just ended. */
export interface PlaceBetQueueEntry extends PlaceBetQueueStatusUpdate {
  /** The one bet of the fast-bet bar; null for a whole betslip. */
  readonly bet: BetslipBet | null;
  readonly isFastBet: boolean;
  readonly couponData: BetslipCouponData | null;
  /** The queue hands it out for sending. Otherwise it only shows how a placement goes that was sent elsewhere. */
  readonly processFromQueue: boolean;
}
