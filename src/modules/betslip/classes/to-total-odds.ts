import { TotalOdds } from '../models/total-odds';
import { decimalOddsToAmericanOdds } from './decimal-odds-to-american-odds.function';
import { decimalToFraction } from './decimal-to-fraction.function';
import { Fraction } from './fraction.class';

/** Writes odds in each format. The fraction is that of the odds rounded to cents. */
export function toTotalOdds(decimal: number): TotalOdds {
  const fraction = decimalToFraction(Number((decimal - 1).toFixed(2)));
  return {
    decimal,
    fractional: fraction && new Fraction(fraction).reduce().toString(),
    american: String(decimalOddsToAmericanOdds(decimal)),
  };
}
