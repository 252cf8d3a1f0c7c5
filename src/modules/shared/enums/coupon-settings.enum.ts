/** What stands before a placed bet's code on its coupon. */
export const CouponBetslipPrefix = { NONE: '', QUANDEL: '#' } as const;
export type CouponBetslipPrefix = (typeof CouponBetslipPrefix)[keyof typeof CouponBetslipPrefix];

/** What stands before the code of a voucher for money taken out of a kiosk. */
export const CouponCashoutPrefix = { NONE: '', QUANDEL: '!' } as const;
export type CouponCashoutPrefix = (typeof CouponCashoutPrefix)[keyof typeof CouponCashoutPrefix];

/** "current" prints the host name of the page; any other link is printed as it is. */
export const CouponBrandLink = { CURRENT: 'current' } as const;

/** The tax line shows the amount, or the percentage and what is left. */
export const CouponTaxType = { VALUE: 'value', RATIO: 'ratio' } as const;
export type CouponTaxType = (typeof CouponTaxType)[keyof typeof CouponTaxType];

/** Whose time stands at the head of a coupon. */
export const DatePrintingOptions = { SERVER: 0, PRINTER: 1 } as const;
export type DatePrintingOptions = (typeof DatePrintingOptions)[keyof typeof DatePrintingOptions];
