import { BetslipTypes } from '@modules/shared/enums/betslip-types.enum';
import { MyBet } from '@modules/shared/models/my-bet';

/** Which lines the summary of a placed bet has. Each screen creates its own, and tells it the bet. */
export class SummaryHelper {
  private betData?: SummaryBet | null;

  setBetData(bet?: SummaryBet | null): void {
    this.betData = bet;
  }

  get showTotalRate(): boolean {
    return this.betData?.type === BetslipTypes.combi;
  }

  get showBonus(): boolean {
    return !!this.betData?.bonusInfo?.bonusCode;
  }

  /** "10%" for winnings that were multiplied by 1.1; empty without a boost. */
  get boost(): string {
    const value = this.betData?.bonusInfo?.rateBoost?.value;
    return value ? `${Math.round(100 * (value - 1))}%` : '';
  }
}

/** A printed coupon has less than a placed bet. */
type SummaryBet = Pick<MyBet, 'type'> & Partial<Pick<MyBet, 'bonusInfo'>>;
