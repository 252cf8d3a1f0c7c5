/** Why the server is asked whether the betslip can be placed; the answer's event carries it back. */
export enum ValidationReason {
  Normal,
  NewBet,
  /** The user has just made two of one bet: its answer decides whether they become a combination. */
  SecondBet,
  LocalStorage,
  /** These two stand for a refusal or a failure. */
  ResponseError,
  ResponseErrorSecondBet,
}
