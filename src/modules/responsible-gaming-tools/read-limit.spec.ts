/*
 * Expects the same amount whether a text is read at once or one character at a time, each added to
 * what was read before.
 */
import { readLimit } from './read-limit';

it.each([
  ['12.000,00', '12000.00'],
  ['12,000.00', '12000.00'],
  ['1.000', '1000'],
  ['1.000.000,5', '1000000.5'],
  ['10.000,00 BRL', '10000.00'],
  ['300,5', '300.5'],
  ['0,500', '0.50'],
  ['40', '40'],
  ['-5', '-5'],
])('reads the limit "%s" as %s, typed or pasted', (text, amount) => {
  expect(readLimit(text)).toBe(amount);
  expect([...text].reduce((typed, key) => readLimit(typed + key), '')).toBe(amount);
});
