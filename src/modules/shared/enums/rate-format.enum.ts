/** In which form odds are written, and by which of them winnings are computed. */
export enum RateFormat {
  decimal = 'decimal',
  fractional = 'fractional',
  american = 'american',
}
