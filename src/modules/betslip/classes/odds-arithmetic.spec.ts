/*
 * Checks the American and fractional forms of decimal odds and the arithmetic of fractions. The
 * first table has values on both sides of 2, where the American formula changes.
 */
import { decimalOddsToAmericanOdds } from './decimal-odds-to-american-odds.function';
import { decimalToFraction } from './decimal-to-fraction.function';
import { Fraction } from './fraction.class';

describe('odds', () => {
  it.each([
    [2.5, 150],
    [2, 100],
    [1.5, -200],
    [1.8, -125],
    [1.3, -333],
    [1.6, -167],
    [1, 1],
  ])('%d are %d in the American format', (decimal, american) => {
    // For 1.3, -100 / 0.3 is about -333.3 and rounds to -333.
    expect(decimalOddsToAmericanOdds(decimal)).toBe(american);
  });

  it('are fractions that can be added and reduced', () => {
    expect(new Fraction('3/2').add('1').toDecimal()).toBe(2.5);
    expect(new Fraction('7').toString()).toBe('7/1');
    // Goes by way of 4/4 and 12/16.
    expect(new Fraction('3/2').sub(new Fraction('1/2')).multiple('3/4').reduce().toString()).toBe('3/4');
    expect(new Fraction('0/1').reduce().toString()).toBe('0/1');
    const [half, sameHalf] = [new Fraction('1/2'), new Fraction('2/4')];
    // `toBe` asks for the same object: of equal fractions the later one wins.
    expect(Fraction.max([half, sameHalf, new Fraction('1/3')])).toBe(sameHalf);
  });

  it.each([
    [5.6, '28/5'],
    [0, '0/1'],
    [0.57, '57/100'],
    [2.01, '201/100'],
    [999.99, '99999/100'],
  ])('%d become %s once reduced', (decimal, text) => {
    expect(new Fraction(decimalToFraction(decimal)).reduce().toString()).toBe(text);
  });

  it('that are none have no text, and keep nobody waiting', () => {
    // For NaN and Infinity no denominator would ever give a whole number, so the search must not
    // begin.
    expect([NaN, Infinity, null, undefined].map(decimalToFraction)).toEqual(['', '', '', '']);
  });
});
