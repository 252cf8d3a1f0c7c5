import { RateJson } from './offer-json';

/** The odds of a selection in all three formats. */
export class RateApi2 {
  constructor(
    readonly decimal: number,
    readonly fractional: string,
    readonly american: string,
  ) {}

  /** Odds that nobody could bet on are malformed. */
  static fromJson(rate: RateJson | null | undefined): RateApi2 {
    if (!rate) {
      return new RateApi2(1, '11', '');
    }
    if (!Number.isFinite(rate.decimal) || rate.decimal <= 0) {
      throw new Error('The odds are no positive number.');
    }
    return new RateApi2(rate.decimal, rate.fractional, rate.american);
  }

  static fromJsonArray(rates: readonly (RateJson | null | undefined)[]): RateApi2[] {
    return rates.map(RateApi2.fromJson);
  }
}
