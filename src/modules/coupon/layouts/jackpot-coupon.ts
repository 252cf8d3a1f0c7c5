/*
 * Prints a jackpot bet as a placed bet, with another block for its selections.
 */
import { JackpotBetsBlock } from '../blocks/jackpot-bets-block';
import type { JackpotCouponData } from '../models/coupon-data';
import { BetConfirmationCoupon } from './bet-confirmation-coupon';

export class JackpotCoupon extends BetConfirmationCoupon<JackpotCouponData> {
  protected override addSelections(): void {
    new JackpotBetsBlock(this).add();
  }
}
