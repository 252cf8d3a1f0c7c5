/** The lists of placed bets in the betslip's panel. */
export enum BetslipMyBetsTab {
  /** Bets that can be cashed out early. */
  Cashout = 1,
  Open = 2,
  Closed = 3,
}
