/** In which form odds are written, and by which of them winnings are computed. */
export type RateFormat = 'decimal' | 'fractional' | 'american';

/** The operator's words for the formats. */
export const RATE_FORMATS: ReadonlyMap<string | null | undefined, RateFormat> = new Map([
  ['decimal', 'decimal'],
  ['fraction', 'fractional'],
  ['fractional', 'fractional'],
  ['american', 'american'],
]);
