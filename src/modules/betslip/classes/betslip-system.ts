import { ValidationVariant } from '../models/validation-answer';
import { BetslipBet } from './betslip-bet';

/** One variant of a system: all combinations of so many bets, each with the same stake. */
export class BetslipSystem {
  totalStake = 0;
  combinations: BetslipBet[][] = [];
  /** What the last validation said of its combinations. */
  variants: ValidationVariant[] = [];
  /** The highest stake of one combination; none when it isn't above 0. */
  limit = -1;
  conflict = false;
  /** The smallest win of one combination, without taxes; infinite when there is none. */
  minPossWin: number | null = null;

  constructor(
    readonly numberOfWinBets: number,
    public selected = false,
    public stakePerBet = 0,
  ) {}

  /** Of each combination, without taxes. */
  calculatePossibleWins(getOdds: (bet: BetslipBet) => number): number[] {
    return this.combinations.map((bets) => bets.reduce((odds, bet) => odds * getOdds(bet), 1) * this.stakePerBet);
  }

  calculateMinPossibleWin(getOdds: (bet: BetslipBet) => number): void {
    this.minPossWin = Math.min(...this.calculatePossibleWins(getOdds));
  }
}
