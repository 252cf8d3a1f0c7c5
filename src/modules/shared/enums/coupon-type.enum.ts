/** The kinds of printed coupons; those of bets have the names of the bet types. */
export const CouponType = {
  JACKPOT: 'jackpot',
  DAILY_REPORT: 'dailyReport',
  PAYOUT_CONFIRMATION: 'payoutConfirmation',
  EXTRA_PAYOUT_CONFIRMATION: 'extraPayoutConfirmation',
  SINGLE: 'single',
  COMBI: 'combi',
  SYSTEM: 'system',
  MERCHANT_LOGIN: 'merchant',
  TERMINAL_MAPPER_CONFIRMATION: 'terminalMapperConfirmation',
  TERMINAL_CASHOUT: 'terminalCashout',
} as const;

export type CouponType = (typeof CouponType)[keyof typeof CouponType];
