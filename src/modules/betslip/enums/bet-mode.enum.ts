/** With which money, tax or boost a betslip is validated and placed. */
export enum BetMode {
  real = 'real',
  bonusMoney = 'bonus_money',
  lowerTax = 'lower_tax',
  rateBoost = 'rate_boost',
  withMultiplier = 'with_multiplier',
}
