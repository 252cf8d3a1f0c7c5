import type { MyBetPart, MyBetRate } from './my-bet';

/** All combinations of one size in a system bet. */
export class CombinationItem {
  readonly numberOfWinSelections: number;
  readonly numberOfCombinations: number;
  /** "2/3": two out of three selections. */
  readonly description: string;
  readonly stakePerCombination: number;
  readonly stake: number;
  readonly minRate: number | string;
  readonly maxRate: number | string;
  readonly minPayout: number;
  readonly maxPayout: number;
  readonly bonus: string;

  constructor(
    readonly index: number,
    readonly numberOfUniqueSelections: number,
    /** At least one, all of the same size. */
    readonly bets: readonly MyBetPart[],
    readonly rateType: keyof MyBetRate,
  ) {
    const [first] = bets as [MyBetPart];
    this.numberOfWinSelections = first.betItems.length;
    this.numberOfCombinations = bets.length;
    this.description = `${this.numberOfWinSelections}/${numberOfUniqueSelections || this.numberOfWinSelections}`;
    this.stakePerCombination = first.stake.gross;
    this.stake = this.stakePerCombination * this.numberOfCombinations;

    // Fractional and american odds are texts: only their decimal form tells which are higher.
    const rates = bets.map(({ totalRate }) => totalRate).sort((a, b) => a.decimal - b.decimal);
    this.minRate = (rates[0] as MyBetRate)[rateType];
    this.maxRate = (rates.at(-1) as MyBetRate)[rateType];
    this.minPayout = Math.min(...bets.map(({ possibleWinnings }) => possibleWinnings.min));
    this.maxPayout = Math.max(...bets.map(({ possibleWinnings }) => possibleWinnings.max));
    this.bonus = first.bonusInfo?.bonusCode || '-';
  }
}
