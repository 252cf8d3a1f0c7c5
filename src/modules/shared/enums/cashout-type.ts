/** The ways in which a won or cashed-out bet is paid out. */
export const CashoutType = {
  PAYMENTICON: 'paymenticon',
  CURRENT_SESSION: 'currentSession',
  MERCHANT: 'merchant',
  MERCHANT_PAYMENTICON: 'merchantPaymenticon',
} as const;

export type CashoutType = (typeof CashoutType)[keyof typeof CashoutType];
