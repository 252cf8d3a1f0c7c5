/** The time a responsible-gaming limit is counted over. */
export enum MyLimitPeriod {
  DAY = 'D',
  WEEK = 'W',
  MONTH = 'M',
}
