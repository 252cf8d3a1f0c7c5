/*
 * Checks how addStakeKey completes a leading zero or point, ignores a second point and drops a
 * third decimal.
 */
import { addStakeKey } from './stake-text';

it.each([
  ['', '0', '0.'],
  ['', '.', '0.'],
  ['0', '5', '0.5'],
  ['0', '.', '0.'],
  ['5', '0', '50'],
  ['12', '.', '12.'],
  ['12.', '.', '12.'],
  ['12.3', '4', '12.34'],
  ['12.34', '5', '12.34'],
])('"%s" and the key %s make "%s"', (value, key, expected) => {
  expect(addStakeKey(value, value, key)).toBe(expected);
});

it('replaces an amount that was there before the first key', () => {
  // Nothing is typed yet, so 7 replaces the 10.00 instead of following it.
  expect(addStakeKey('', '10.00', '7')).toBe('7');
});
