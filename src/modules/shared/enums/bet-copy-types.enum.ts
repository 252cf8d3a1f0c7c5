/** Which copy of a bet coupon a cashier prints. */
export enum BetCopyTypes {
  NONE = 0,
  FULL_COPY = 1,
  UNPAYABLE_COPY = 2,
}
