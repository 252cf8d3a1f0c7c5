import { RateJson } from './offer-json';

/** The odds of a selection in all three formats. */
export class RateApi2 {
  constructor(
    readonly decimal: number,
    readonly fractional: string,
    readonly american: string,
  ) {}

  static fromJson(rate: RateJson | null | undefined): RateApi2 {
    return rate ? new RateApi2(rate.decimal, rate.fractional, rate.american) : new RateApi2(1, '11', '');
  }

  static fromJsonArray(rates: readonly (RateJson | null | undefined)[]): RateApi2[] {
    return rates.map(RateApi2.fromJson);
  }
}
