/** Above it a payout is shown after its tax. */
export enum PayoutGrossNetTrehshold {
  treshold = 2280,
}
