/*
 * Prints a lottery bet as a placed bet, with its own selections block.
 */
import { LotteryBetsBlock } from '../blocks/lottery-bets-block';
import { BetConfirmationCoupon } from './bet-confirmation-coupon';

export class LotteryCoupon extends BetConfirmationCoupon {
  protected override addSelections(): void {
    new LotteryBetsBlock(this).add();
  }
}
