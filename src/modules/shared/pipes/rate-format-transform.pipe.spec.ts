/*
 * Checks the text of odds in each format, and the zero shown without odds: "0.00" for decimal, "0"
 * for the others.
 */
import { RateFormatTransformPipe } from './rate-format-transform.pipe';

describe('RateFormatTransformPipe', () => {
  const odds = (decimal: number) => ({ decimal, fractional: '1/2', american: '-200' });

  // 1.005 tests the rounding: it is stored slightly below its value, so toFixed would give 1.00.
  it.each([
    [odds(1.5), 'decimal', '1.50'],
    [odds(2), 'decimal', '2.00'],
    [odds(1.005), 'decimal', '1.01'],
    [odds(1000.5), 'decimal', '1000.50'],
    [odds(1234567.891), 'decimal', '1234567.89'],
    [null, 'decimal', '0.00'],
    [odds(1.5), 'fractional', '1/2'],
    [odds(1.5), 'american', '-200'],
    [undefined, 'american', '0'],
  ] as const)('%j in %s odds reads %s', (rate, type, text) => {
    expect(new RateFormatTransformPipe().transform(rate, type)).toBe(text);
  });
});
