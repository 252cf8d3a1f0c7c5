/** Why the server refused a placement. */
export enum BetslipResponseErrorCodesEnum {
  BLOCK_FOR_GAME = 'WalletBlocked',
  NO_FUNDS = 101,
  FUNDS_TOO_LOW = 3001,
  RATES_CHANGED = 5001,
  SELECTION_SUSPENDED = 5006,
  STAKE_LIMIT = 5013,
  LOSS_LIMIT_REACHED = 'LossLimitReached',
  INSUFFICIENT_FUNDS = 'InsufficientFunds',
}
