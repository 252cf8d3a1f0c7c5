/** How quick bets are placed. */
export enum FastBetMode {
  standard = 'standard',
}
