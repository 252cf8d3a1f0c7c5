/** What is wrong with a stake; with several bets or variants of a system, with any of them. */
export interface SelectionErrorsData {
  readonly possibleWinBelowStake: boolean;
  readonly underMinimumStake: boolean;
  readonly limitExceed: boolean;
  readonly multiLimitExceed: boolean;
  readonly multiUnderMinimumStake: boolean;
  readonly multiPossibleWinBelowStake: boolean;
  readonly minimumStake: number;
  /** The one that `limitExceed` means. */
  readonly limit: number;
}
