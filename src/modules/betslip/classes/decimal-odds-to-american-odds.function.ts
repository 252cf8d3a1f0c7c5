/** A whole number: what 100 win, or below 0 what has to be staked to win 100. */
export function decimalOddsToAmericanOdds(odds: number): number {
  if (odds === 1) {
    return 1;
  }
  return Math.round(odds >= 2 ? 100 * (odds - 1) : -100 / (odds - 1));
}
