/** How a placed bet is presented on paper. Any other one prints as a sports bet. */
export const CouponFormat = {
  SPORTSBOOK: 'sportsbook',
  VIRTUAL: 'virtual',
  VIRTUAL_COMPACT: 'virtual-compact',
  LOTTERY: 'lottery',
} as const;
